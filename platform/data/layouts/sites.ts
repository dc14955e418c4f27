/*
 * Lays out the homes of teams as plain records when the module loads. `site` and `tab` fill in the
 * defaults that the records share, and `workshopPages` feeds both the page relation and the tabs
 * of the first site, so that the two stay in step. The English list copies the first site and
 * therefore has to come after it. `createLayouts` puts both lists into one table, so ids must
 * differ across them.
 */
import type { BusinessHomeConfig, PageConfig } from '../../../src/api/canvas'
import type { BottomNavItem, HomeChoice, HomeConfig } from '../../../src/api/home'
import { members } from '../members'

/** The home of a team, which it lays out itself. */
export interface Site extends BusinessHomeConfig, HomeConfig, HomeChoice, Pick<PageConfig, 'pageRelation'> {
  organizationId: string
  type: number
  /** The same home in English. */
  english?: string
  /** Members whom it does not let in. */
  closedTo?: string[]
  tabs?: BottomNavItem[]
  /** The colours it wears instead of the company's. */
  skin?: Record<string, string>
}

/**
 * `more` is spread last, so it can replace each default above it. The organization has no default,
 * which is why the type insists on it.
 */
const site = (
  id: string,
  name: string,
  cover: string,
  more: Partial<Site> & Pick<Site, 'organizationId'>,
): Site => ({
  id,
  name,
  logoPath: `/media/covers/${cover}.webp`,
  type: 1,
  switchShow: 0,
  branchMark: 1,
  ...more,
})

/**
 * The address doubles as the id, so no two tabs of a bar may share one. `sort` starts at 0 and
 * gets its real value from the position in the finished bar.
 */
const tab = (name: string, i18nKey: string, img: string, url: string): BottomNavItem => ({
  id: url,
  name,
  i18nKey,
  img,
  url,
  sort: 0,
  show: 1,
  msgCount: 0,
})

/** The other pages of the workshop: canvas, name, icon, and the key of its name in other languages. */
const workshopPages = [
  ['canvas-activities', '活动', 'calendar-clock', 'site.workshop.activities'],
  ['canvas-documents', '资料', 'library', 'site.workshop.documents'],
  ['canvas-people', '成长', 'network', 'site.workshop.growth'],
] as const

/**
 * Looked up by account name when the module loads; without a match the list is empty and shuts
 * nobody out.
 */
const closedTo = members.filter(({ name }) => name === 'linxiao').map(({ id }) => id)

/**
 * The main green is written out in six entries, so another shade has to go into each.
 */
const green = {
  themeColor: '#1F8A5B',
  navBg: '#1F8A5B',
  navIcon: '#FFFFFF',
  navFont: '#FFFFFF',
  navSearch: '#1A754D',
  navSearchFont: '#B9E2CF',
  newsBg: '#F56B6B',
  FooterNavBg: '#FFFFFF',
  FooterNavBtnBg: '#999999',
  FooterNavBtnOnBg: '#1F8A5B',
  FooterNavFont: '#777777',
  FooterNavOnFont: '#1F8A5B',
  channelColor: '#1F8A5B',
  personalTopColor: '#1F8A5B',
}

/**
 * The tabs are numbered after the bar is put together: home gets 0, the three workshop pages 1 to
 * 3, and the profile 4. A page added to `workshopPages` moves the profile along by itself.
 */
export const sites: Site[] = [
  site('branch-1', '总装一车间', 'course-16', {
    organizationId: 'org-line',
    pcCanvasJson: 'canvas-quality',
    homePageJson: [
      { id: 'entry-1', type: 1, canvasPageConfigId: 'canvas-quality', extraParam: '{"activate":true}' },
      { id: 'entry-2', type: 2, canvasPageConfigId: 'canvas-workshop', extraParam: '{"activate":true}' },
    ],
    pageRelation: workshopPages.map(([canvasPageConfigId, label]) => ({
      id: canvasPageConfigId,
      canvasPageConfigId,
      label,
    })),
    tabs: [
      tab('首页', 'lkh.client.home.home', 'house', '/home'),
      ...workshopPages.map(([canvas, name, img, i18nKey]) =>
        tab(name, i18nKey, img, `/home/branchList/branch-1/${canvas}`),
      ),
      tab('我的', 'lkh.client.home.me', 'user', '/home/profile'),
    ].map((one, sort) => ({ ...one, sort })),
    english: 'branch-1-en',
  }),
  site('branch-2', '质量改善小组', 'course-09', {
    organizationId: 'org-quality',
    pcCanvasJson: 'canvas-quality',
    skin: green,
  }),
  site('branch-3', '仓储物流班', 'course-10', { organizationId: 'org-supply' }),
  site('branch-4', '设备维护站', 'subject-05', {
    organizationId: 'org-make',
    pcCanvasJson: 'canvas-maintenance',
    closedTo,
  }),
]

/**
 * The copy is shallow: both records hold the same `tabs`, `homePageJson` and `pageRelation`
 * objects, so a change made inside one shows in the other. `english` is cleared because this home
 * is itself the English one.
 */
export const englishSites: Site[] = [
  { ...sites[0]!, id: 'branch-1-en', name: 'Assembly Shop One', english: undefined },
]
