import type { RouteLocationRaw } from 'vue-router'
import { memberId } from '@/commons/member/signedIn'
import type { BlockRecord } from '@/engine/layout/records'

/** An entry of the menu on a desktop personal page, as administrators arranged it. */
export interface MenuEntry {
  key: string
  name?: string
  i18nKey?: string
  isShow?: boolean
  imgPath?: string
  children?: MenuEntry[]
  /** What it opens: a page of the client, or a configured one. */
  url?: string
  pageId?: string
  /** For administrators, who choose pages by their names. */
  pageName?: string
  canvasData?: Omit<MenuEntry, 'canvasData'>
}

/** The client's own page behind each address that entries know. */
const clientPages: Record<string, () => RouteLocationRaw> = {
  'center/archives': () => '/profile/summary',
  'center/certificate': () => '/profile/mycert',
  'center/answer': () => '/profile/myAskAnswer',
  'center/collection': () => `/profile/myCollection/${memberId()}`,
  'center/subscription': () => '/profile/mySubscribe',
  'center/follow': () => '/profile/myAskExpert',
  'center/reward-record': () => '/profile/receivedAndGivenReward',
  'center/integral-mall/order': () => '/profile/mall-orders',
  'center/microclass/competition': () => '/profile/mymatch',
  'center/study/package': () => '/center/learner/packages',
  'center/lottery-record': () => '/lottery-record',
  'center/study/knowledge': () => '/knowledge',
  'center/student/myCoin': () => '/knowledge-pay/my-coin',
}

/** Addresses that an entry can be given. */
export const clientAddresses: readonly string[] = Object.keys(clientPages)

export interface Target {
  page?: RouteLocationRaw
  configuredPage?: string
}

/** What an entry shows. Nothing where it leads nowhere. */
export function targetOf({ url, pageId, canvasData }: MenuEntry): Target {
  if (url) return { page: clientPages[url]?.() }
  if (pageId) return { configuredPage: pageId }
  return canvasData ? targetOf(canvasData) : {}
}

export const shownEntries = (entries: readonly MenuEntry[] = []) =>
  entries.filter(({ isShow }) => isShow !== false)

/** The one block that no engine library draws. */
export const isMenu = ({ name, options }: BlockRecord) =>
  name === 'MenuPage' || (options as { name?: string } | undefined)?.name === 'MenuPage'
