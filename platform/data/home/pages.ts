/*
 * Holds what frames the home pages: their configurations, the adverts, the quick navigation, the
 * bottom tabs and the branch sites. `blocks.ts` takes the navigation from here, and `english.ts`
 * derives its configurations and adverts from these. Adverts and branch sites are built from other
 * areas' items when the module loads, so those items must be there by then.
 */
import type {
  Advert,
  BottomNavItem,
  BranchSite,
  HomeChoice,
  HomeConfig,
  NavigationEntry,
} from '../../../src/api/home'
import { exams } from '../exams'
import type { DemoItem } from '../items'
import { sites } from '../layouts/sites'
import { lives } from '../lives'
import { pageIds } from '../lowcode/pageIds'
import { advertArticles } from '../news'
import { companyId } from '../organizations'
import { courseItems } from '../study/courseItems'
import { subjects } from '../study/subjects'
import { surveys } from '../surveys'

/** The company's own home page, and that of one of its centres. */
export const homeConfigs: (HomeConfig & HomeChoice)[] = [
  {
    id: 'home-company',
    organizationId: companyId,
    name: '柏岭网络学院',
    logoPath: '/media/brand/logo.svg',
    type: 0,
  },
  {
    id: 'home-make',
    organizationId: 'org-make',
    name: '智能制造中心',
    logoPath: '/media/brand/logo.svg',
    type: 0,
  },
]

/** What the pictures speak of. Link business types: 1 course, 2 subject, 3 exam, 4 survey, 6 live. */
const leadsTo: [businessType: number, item: DemoItem][] = [
  [1, courseItems[0]!],
  [1, courseItems[1]!],
  [1, courseItems[3]!],
  [2, subjects[1]!],
  [6, lives[0]!],
  [1, courseItems[4]!],
  [1, courseItems[15]!],
  [1, courseItems[10]!],
  [3, exams[2]!],
  [1, courseItems[56]!],
  [4, surveys[0]!],
  [1, courseItems[57]!],
]

/**
 * The place in `leadsTo` decides the id and the picture: the third entry becomes `advert-3` with
 * `03.webp`, so moving an entry gives it another picture. An advert that has an article takes its
 * title from it and carries no business type or id; one without an article has an empty title and
 * both of these.
 */
export const adverts: Advert[] = leadsTo.map(([businessType, { id: businessId }], index) => ({
  id: `advert-${index + 1}`,
  title: advertArticles[`advert-${index + 1}`]?.title ?? '',
  appImagePath: `/media/adverts/${String(index + 1).padStart(2, '0')}.webp`,
  ...(advertArticles[`advert-${index + 1}`] ? {} : { businessType, businessId }),
}))

/**
 * `more` is spread last, so it can add fields or replace the first three. The hazards and books
 * entries use it for a picture and an address of their own.
 */
const entry = (code: string, name: string, i18nKey: string, more: object = {}): NavigationEntry => ({
  code,
  name,
  i18nKey,
  ...more,
})

/** What the quick navigation leads to; the search takes its tabs from it, too. */
export const navigation = JSON.stringify([
  entry('course', '课程', 'lkh.105055'),
  entry('special', '专题', 'lkh.105075'),
  entry('exam', '考试', 'lkh.105054'),
  entry('gensee', '直播', 'lkh.105059'),
  entry('live-index', '直播日程', 'lkh.client.live.schedule'),
  entry('live-create', '创建直播', 'lkh.104162'),
  entry('class', '班级', 'lkh.105076'),
  entry('research', '调研', 'lkh.105051'),
  entry('activity', '活动中心', 'lkh.client.activity.title'),
  entry('practice', '练习', 'lkh.105193'),
  entry('game', '答题游戏', 'lkh.client.title.quizGames'),
  entry('competition', '竞赛', 'lkh.1065676'),
  entry('knowledge', '知识', 'lkh.114314'),
  entry('knowledge-operation', '社区', 'lkh.105081'),
  entry('knowledge-map', '学习地图', 'lkh.103610'),
  entry('ask', '问吧', 'lkh.client.home.ask'),
  entry('rank', '排行榜', 'lkh.105088'),
  entry('mall', '积分商城', 'lkh.107742'),
  entry('feed', '推荐', 'lkh.client.feed.recommended'),
  entry('center', '工作台', 'lkh.client.center.title'),
  entry('hazards', '隐患上报', 'lkh.client.home.hazards', {
    img: 'triangle-alert',
    url: `/paasrend/${pageIds.hazards}`,
  }),
  entry('books', '图书角', 'lkh.client.home.books', {
    img: 'book-marked',
    url: `/paasrend/${pageIds.books}`,
  }),
])

/**
 * Fills in what the tabs have in common: each is shown and starts with no messages.
 */
const tab = (
  id: string,
  name: string,
  i18nKey: string,
  img: string,
  url: string,
  sort: number,
): BottomNavItem => ({
  id,
  name,
  i18nKey,
  img,
  url,
  sort,
  show: 1,
  msgCount: 0,
})

/**
 * The array is not in the order of `sort`: `tab-me` stands first but has 5, and `tab-home` has 1.
 * Whoever shows the tabs has to go by `sort`, not by position.
 */
export const bottomNav: BottomNavItem[] = [
  tab('tab-me', '我的', 'lkh.client.home.me', 'user', '/home/profile', 5),
  tab('tab-home', '首页', 'lkh.client.home.home', 'house', '/home', 1),
  tab('tab-course', '课程', 'lkh.105055', 'book-open', '/home/course', 2),
  tab('tab-discovery', '发现', 'lkh.client.home.discovery', 'compass', '/home/find', 3),
  tab('tab-ask', '问吧', 'lkh.client.home.ask', 'message-circle', '/home/ask', 4),
]

/**
 * Copies three fields, so whatever else a site holds does not reach the home page.
 */
export const branchSites: BranchSite[] = sites.map(({ id, name, logoPath }) => ({ id, name, logoPath }))
