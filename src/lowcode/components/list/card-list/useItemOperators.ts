import { onUnmounted, shallowReactive, type Ref } from 'vue'
import { rootVm } from '@/commons/rootView'
import { usePage } from '../../../page/pageInterface'
import { isFor } from '../../../page/raised'
import { columnsOf, nodesByUid } from '../../../values/nodes'
import { isSameValue } from '../../../values/paths'
import type { NodeProps } from '../../nodeProps'
import type { ListRecord } from '../useInterfaceBinding'

interface StateChange {
  index: number
  /** Undefined if a list in the card was loaded anew: what it has set there before holds no longer. */
  targetUid?: string
  state: string
  isOfTap?: boolean
  /** The list whose actions have set it. */
  source?: string
}

/**
 * The state of components in each card, such as hidden or disabled. Defaults to the state on the page, until an action
 * changes it for a single card.
 */
export function useItemOperators(props: Readonly<NodeProps>, records: Readonly<Ref<readonly ListRecord[]>>) {
  const page = usePage()
  const template = nodesByUid(columnsOf(props.compData).flat())
  const ofAll = new Proxy<Record<string, string>>(
    {},
    { get: (_, uid) => template.get(String(uid))?.compAttr.operator },
  )
  const changed = new WeakMap<ListRecord, Record<string, string>>()
  /** Those that a list in the card or a field has set. */
  const lasting = new WeakMap<ListRecord, Record<string, Pick<StateChange, 'state' | 'source'>>>()

  function operatorsOf(record: ListRecord) {
    let operators = changed.get(record)
    if (!operators) changed.set(record, (operators = shallowReactive(Object.create(ofAll))))
    return operators!
  }

  const outer = props.belongInfo ? `-${props.belongInfo.index}` : ''
  const event = `itemCompOperatorChange-${props.compData.compAttr.uid}${outer}`
  const change = (message: unknown) => {
    const { index, targetUid, state, isOfTap, source } = message as StateChange
    const record = records.value[index]
    if (!record || !isFor(page, message)) return
    const operators = operatorsOf(record)
    const known = lasting.get(record) ?? {}
    if (targetUid) {
      operators[targetUid] = state
      if (!isOfTap) lasting.set(record, { ...known, [targetUid]: { state, source } })
      return
    }
    for (const [uid, one] of Object.entries(known)) {
      if (one.source !== source) continue
      if (operators[uid] === one.state) delete operators[uid]
      delete known[uid]
    }
  }
  /** An action outside the cards changes the state in all of them, so single changes are dropped. */
  const forget = (message: unknown) => {
    if (!isFor(page, message)) return
    const { targetUid = '' } = message as StateChange
    for (const record of records.value)
      for (const states of [operatorsOf(record), lasting.get(record)]) delete states?.[targetUid]
  }
  rootVm.$on(event, change)
  rootVm.$on('compOperatorChange', forget)
  onUnmounted(() => {
    rootVm.$off(event, change)
    rootVm.$off('compOperatorChange', forget)
  })

  return {
    operatorsOf,
    /** A changed record is a new object. Its card keeps the state. `isAsTold`: all of it is from the platform. If that is new, its buttons begin anew. */
    carryOver(from: ListRecord, to: ListRecord, isAsTold = false) {
      const isKept = !isAsTold || isSameValue(from, to)
      const states = Object.entries(lasting.get(from) ?? {}).map(([uid, { state }]) => [uid, state])
      Object.assign(operatorsOf(to), isKept ? changed.get(from) : Object.fromEntries(states))
      lasting.set(to, { ...lasting.get(from), ...lasting.get(to) })
    },
  }
}
