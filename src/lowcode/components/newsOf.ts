import { onePer } from '@/commons/utils/onePer'
import type { Callbacks } from '../actions/EventManage'
import { productsOf, putProduct } from '../page/products'
import type { PageInterface } from '../page/pageInterface'
import { valuePlace } from '../page/places'
import { isSameValue } from '../values/paths'
import type { NodeProps } from './nodeProps'

const toldOn = onePer((_: PageInterface) => new Map<string, unknown>())
const keyOf = ({ itemKey = '', compData }: Readonly<NodeProps>) => itemKey + compData.compAttr.uid

/** Marks the values whose "change" has ended. They are stored with what the page has written. */
const source = 'change of a field'

/**
 * Tells whether a value still has to raise "change". A component that is created again raises it only for a new value,
 * also after a reload. Values are passed in their comparable form.
 */
export function newsOf(page: PageInterface, props: Readonly<NodeProps>) {
  const known = toldOn(page)
  const key = keyOf(props)
  const hasEnded = (comparable: unknown) =>
    [...productsOf(page).values()].some(
      one => one.source === source && one.place[1] === key && isSameValue(one.value, comparable),
    )
  return (comparable: unknown) => {
    if (!known.has(key) && hasEnded(comparable)) known.set(key, comparable)
    if (comparable === (known.get(key) ?? '')) return false
    known.set(key, comparable)
    return true
  }
}

/**
 * Follows the actions of "change". Only when they have all ended is their result stored with the value. What they show
 * in a card is never stored, so fields in cards raise "change" again after a reload.
 */
export function followChange(
  page: PageInterface,
  props: Readonly<NodeProps>,
  comparable: unknown,
): Callbacks {
  if (props.write) return {}
  const key = keyOf(props)
  const note = (value?: unknown) => putProduct(page, { source, place: valuePlace(key), value })
  note()
  let isStored = true
  const lose = () => void (isStored = false)
  return {
    onAsk: (_, answer) => void answer.then(found => (!found || found.isRefused) && lose(), lose),
    onPassing: lose,
    executeActionsFinished: () => isStored && toldOn(page).get(key) === comparable && note(comparable),
  }
}
