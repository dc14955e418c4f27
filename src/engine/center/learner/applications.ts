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

/** What stands behind the part that all keys of known applications share. */
const shortKey = (key: string) => key.match(/^lkh\.app\.center\.application\.(.+)/)?.[1] ?? ''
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
  const name = routes[shortKey(key)]
  return name ? { name } : url
}

/** Names that were given before these applications had texts of their own. */
const legacyNames: Record<string, string> = {
  'classroom.book': 'lkh.102068',
  'into.apply-live': 'lkh.106555',
  'into.live-manage': 'lkh.199860',
  'my.order': 'lkh.102086',
  'my.coin': 'lkh.103511',
}
export const nameKeyOf = ({ key, i18nKey }: Application) => legacyNames[shortKey(key)] ?? i18nKey ?? key
