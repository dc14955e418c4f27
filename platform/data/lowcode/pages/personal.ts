import type { BlockRecord, LayoutEntry } from '../../../../src/engine/layout/records'
import { compNames } from '../../../../src/lowcode/records/nodes'
import { centerPages } from '../../layouts/center'
import { node, page } from '../build'
import { pageIds } from '../pageIds'

/** Settings that the pages of the other centre already have, by the code of their panel. */
const known = new Map(
  centerPages.flatMap(({ content }) =>
    content.renderList.flatMap(entry =>
      Object.values(entry as LayoutEntry).map(block => [String(block.name), block] as const),
    ),
  ),
)

/** The menu of a desktop page: configured pages, the client's own, and one that leads nowhere. */
const menuList = [
  { key: 'm1-1', name: '图书角', i18nKey: 'lkh.books.1', pageId: pageIds.books, default: true },
  {
    key: 'm1-2',
    name: '我的成长',
    children: [
      {
        key: 'm2-1',
        name: '我的证书',
        i18nKey: 'lkh.client.account.certificates',
        url: 'center/certificate',
      },
      { key: 'm2-2', name: '学习包', url: 'center/study/package' },
      { key: 'm2-3', name: '奖励记录', isShow: false, url: 'center/reward-record' },
    ],
  },
  { key: 'm1-3', name: '发票', url: 'center/student/myInvoice' },
]

type Placed = [cells: string, panel: string, more?: Partial<BlockRecord>]

/** A panel in its cells: first and last row, first and last column. */
const placed =
  (client: 0 | 1) =>
  ([cells, panel, more = {}]: Placed) => {
    const { extraParam } = known.get(`App${panel}`) ?? {}
    const newID = `${panel}-${client}`
    return {
      [cells]: {
        id: panel,
        name: client ? `App${panel}` : panel,
        newID,
        label: extraParam?.name ?? extraParam?.label ?? panel,
        client: client + 1,
        options: {},
        ...more,
        extraParam: { ...extraParam, ...more.extraParam, newID },
      },
    }
  }

function personalPage(id: string, title: string, role: string, client: 0 | 1, ...blocks: Placed[]) {
  const pageObj = {
    label: '容器画布',
    initPageI18n: 1,
    extraParam: { companyId: '', identity: [role] },
    layout: {
      canvasType: 'center',
      deviceType: client ? 'app' : 'pc',
      rowcol: client ? '670x1' : '24x24',
      renderList: blocks.map(placed(client)),
    },
  }
  const canvas = node('layout', compNames.canvas, `canvas-${id}`, {}, { label: '容器画布', pageObj })
  return page(id, title, [{ ...canvas, client }])
}

/** What a role sees first, put together from panels: for phones and for the desktop. */
export const personalPages = [
  personalPage(
    pageIds.learnerPhone,
    '学员首页',
    'student',
    1,
    ['0x199-0x0', 'StudentInfoPanel'],
    ['200x499-0x0', 'TaskPanel'],
  ),
  personalPage(
    pageIds.directorPhone,
    '团队首页',
    'director',
    1,
    ['0x199-0x0', 'DirectorInfoPanel'],
    ['200x599-0x0', 'TeamRankPanel'],
  ),
  personalPage(
    pageIds.learnerDesktop,
    '学员桌面首页',
    'student',
    0,
    ['0x2-0x11', 'StudentInfoPanel'],
    ['0x6-12x23', 'TaskPanel'],
    ['3x7-0x11', 'ApplicationPanel'],
    ['8x23-0x23', 'MenuPage', { label: '菜单页面', extraParam: { menuList } }],
  ),
  personalPage(
    pageIds.directorDesktop,
    '团队桌面首页',
    'director',
    0,
    ['0x5-0x11', 'DirectorInfoPanel'],
    ['0x7-12x23', 'TeamRankPanel'],
    ['6x12-0x11', 'FinishStatusPanel'],
  ),
]
