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

/** Known applications share the first part of their names, which stand in either key: what follows tells which it is. */
const knownName = ({ key, i18nKey }: Application) =>
  [key, i18nKey].map(text => text?.match(/^lkh\.app\.center\.application\.(.+)/)?.[1]).find(Boolean) ?? ''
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
export function targetOf(application: Application): RouteLocationRaw | undefined {
  const name = routes[knownName(application)]
  return name ? { name } : application.url
}

/** Names that were given before these applications had texts of their own. */
const legacyNames: Record<string, string> = {
  'classroom.book': 'lkh.102068',
  'into.apply-live': 'lkh.106555',
  'into.live-manage': 'lkh.199860',
  'my.order': 'lkh.102086',
  'my.coin': 'lkh.103511',
}
export const nameKeyOf = (application: Application) =>
  legacyNames[knownName(application)] ?? application.i18nKey ?? application.key
