import type { RouteLocationRaw } from 'vue-router'

/** A shortcut as an administrator put it into a panel. */
export interface Application {
  key: string
  i18nKey?: string
  name?: string
  iconImage?: string
  image?: string
  dot?: boolean
  dotNum?: number
  isImg?: boolean
  icon?: string
  url?: string
}

const prefix = 'lkh.app.center.application.'
const routes: Record<string, string> = {
  'classroom.book': 'classroomBook',
  'into.apply': 'live-apply',
  'into.apply-live': 'live-apply',
  'into.live': 'live-manage',
  'into.live-manage': 'live-manage',
  'my.order': 'study-order',
  'my.coin': 'my-coin',
  reward: 'profile-reward',
}

/** Where an application leads; nowhere when its key is unknown and it has no address. */
export function targetOf({ key, url }: Application): RouteLocationRaw | undefined {
  const name = key.startsWith(prefix) ? routes[key.slice(prefix.length)] : undefined
  return name ? { name } : url
}

/** Names that were given before these applications had texts of their own. */
const legacyNames: Record<string, string> = {
  [`${prefix}classroom.book`]: 'lkh.102068',
  [`${prefix}into.apply-live`]: 'lkh.106555',
  [`${prefix}into.live-manage`]: 'lkh.199860',
  [`${prefix}my.order`]: 'lkh.102086',
  [`${prefix}my.coin`]: 'lkh.103511',
}
export const nameKeyOf = ({ key, i18nKey }: Application) => legacyNames[key] ?? i18nKey ?? key
