import type { RouteLocationRaw } from 'vue-router'
import { memberId } from '@/commons/member/signedIn'
import type { BlockRecord } from '@/engine/layout/records'

/** An entry of the menu on a personal page on the desktop. */
export interface MenuEntry {
  key: string
  name?: string
  i18nKey?: string
  isShow?: boolean
  imgPath?: string
  children?: MenuEntry[]
  /** The target: an address of the client (`url`) or a configured page (`pageId`). */
  url?: string
  pageId?: string
  /** Only shown to administrators. */
  pageName?: string
  canvasData?: Omit<MenuEntry, 'canvasData'>
}

/** Maps the stored addresses to pages of the client. */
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

/** The addresses that administrators can choose from. */
export const clientAddresses: readonly string[] = Object.keys(clientPages)

export interface Target {
  page?: RouteLocationRaw
  configuredPage?: string
}

/** The page that an entry opens. Empty if the entry has no valid target. */
export function targetOf({ url, pageId, canvasData }: MenuEntry): Target {
  if (url) return { page: clientPages[url]?.() }
  if (pageId) return { configuredPage: pageId }
  return canvasData ? targetOf(canvasData) : {}
}

export const shownEntries = (entries: readonly MenuEntry[] = []) =>
  entries.filter(({ isShow }) => isShow !== false)

/** The menu is the only block that does not come from an engine library. */
export const isMenu = ({ name, options }: BlockRecord) =>
  name === 'MenuPage' || (options as { name?: string } | undefined)?.name === 'MenuPage'
