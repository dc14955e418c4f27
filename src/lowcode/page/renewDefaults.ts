import { defaultOf } from '../components/form/settings'
import { relativeDate } from '../values/dates'
import { nodesByUid } from '../values/nodes'
import { ownAt } from './claims'
import type { PageInterface } from './pageInterface'
import { valuePlace } from './places'
import { productsOf } from './products'
import { hasUnsent } from './unsent'

/** Call this after a pull: fields whose default is today or now begin with it again, unless a text has begun. */
export function renewDefaults(page: PageInterface) {
  if (hasUnsent(page)) return
  const written = [...productsOf(page).values()].map(({ place: [, uid] }) => uid)
  for (const [uid, { compAttr }] of nodesByUid(page.pageInfor)) {
    const isDefault = !ownAt(page, valuePlace(uid)).length && !written.includes(uid)
    if (isDefault && relativeDate(defaultOf(compAttr))) page.updateSaasData({ uid, value: undefined })
  }
}
