import { defaultOf } from '../components/form/settings'
import { relativeDate } from '../values/dates'
import { nodesByUid } from '../values/nodes'
import { ownAt } from './claims'
import type { PageInterface } from './pageInterface'
import { uidOf } from './pageModule'
import { valuePlace } from './places'
import { productsOf } from './products'

/** Call this after a pull: if nothing was done on the page, fields whose default is today or now begin with it again. */
export function renewDefaults(page: PageInterface) {
  if (ownAt(page).length) return
  const written = [...productsOf(page).values()].map(({ place }) => String(place))
  // Only fields that are drawn write their default.
  for (const uid of page.saasDataValidators.flatMap(one => uidOf(one) ?? [])) {
    const { compAttr } = nodesByUid(page.pageInfor).get(uid) ?? {}
    if (compAttr && relativeDate(defaultOf(compAttr)) && !written.includes(String(valuePlace(uid))))
      page.updateSaasData({ uid, value: undefined })
  }
}
