import { defaultOf } from '../components/form/settings'
import { relativeDate } from '../values/dates'
import { nodesByUid } from '../values/nodes'
import { claimsAt, ownAt } from './claims'
import type { PageInterface } from './pageInterface'
import { uidOf } from './pageModule'
import { valuePlace } from './places'

/** Call this after a pull: if nothing was done on the page, fields whose default is today or now begin with it again. */
export function renewDefaults(page: PageInterface) {
  if (ownAt(page).length) return
  // Only fields that are drawn write their default.
  const drawn = page.saasDataValidators.map(uidOf)
  const isDefault = (uid: string) => drawn.includes(uid) && !claimsAt(page, valuePlace(uid)).length
  for (const [uid, { compAttr }] of nodesByUid(page.pageInfor))
    if (relativeDate(defaultOf(compAttr)) && isDefault(uid)) page.updateSaasData({ uid, value: undefined })
}
