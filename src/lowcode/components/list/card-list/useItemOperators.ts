import { onUnmounted, shallowReactive, type Ref } from 'vue'
import { rootVm } from '@/commons/rootView'
import type { Doer } from '../../../page/claims'
import { usePage } from '../../../page/pageInterface'
import { isFor } from '../../../page/raised'
import { columnsOf, nodesByUid } from '../../../values/nodes'
import { isSameValue } from '../../../values/paths'
import type { NodeProps } from '../../nodeProps'
import type { ListRecord } from '../useInterfaceBinding'

interface StateChange extends Pick<Doer, 'source' | 'run'> {
  index: number
  targetUid: string
  state: string
  isOfTap?: boolean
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
  const lasting = new WeakMap<ListRecord, Record<string, Pick<StateChange, 'state' | 'source' | 'run'>>>()

  function operatorsOf(record: ListRecord) {
    let operators = changed.get(record)
    if (!operators) changed.set(record, (operators = shallowReactive(Object.create(ofAll))))
    return operators!
  }

  const outer = props.belongInfo ? `-${props.belongInfo.index}` : ''
  const list = `${props.compData.compAttr.uid}${outer}`
  const change = (message: unknown) => {
    const { index, targetUid, state, isOfTap, source, run } = message as StateChange
    const record = records.value[index]
    if (!record || !isFor(page, message)) return
    operatorsOf(record)[targetUid] = state
    if (!isOfTap) lasting.set(record, { ...lasting.get(record), [targetUid]: { state, source, run } })
  }
  /** A list in the card was loaded anew: what only its last run has set there holds no longer. */
  const takeBack = (message: unknown) => {
    const { index, source, run } = message as StateChange
    const record = records.value[index]
    if (!record || !isFor(page, message)) return
    const operators = operatorsOf(record)
    const states = lasting.get(record) ?? {}
    for (const [uid, one] of Object.entries(states)) {
      if (one.source !== source || one.run === run) continue
      if (operators[uid] === one.state) delete operators[uid]
      delete states[uid]
    }
  }
  /** An action outside the cards changes the state in all of them, so single changes are dropped. */
  const forget = (message: unknown) => {
    if (!isFor(page, message)) return
    const { targetUid } = message as StateChange
    for (const record of records.value)
      for (const states of [operatorsOf(record), lasting.get(record)]) delete states?.[targetUid]
  }
  const events = {
    [`itemCompOperatorChange-${list}`]: change,
    [`itemListLoaded-${list}`]: takeBack,
    compOperatorChange: forget,
  }
  for (const [name, hear] of Object.entries(events)) rootVm.$on(name, hear)
  onUnmounted(() => {
    for (const [name, hear] of Object.entries(events)) rootVm.$off(name, hear)
  })

  return {
    operatorsOf,
    /** A changed record is a new object. Its card keeps the state. `isAsTold`: all of it is from the platform. If that is new, its buttons begin anew. */
    carryOver(from: ListRecord, to: ListRecord, isAsTold = false) {
      const isKept = !isAsTold || isSameValue(from, to)
      const operators = operatorsOf(to)
      if (isKept) Object.assign(operators, changed.get(from))
      else for (const [uid, { state }] of Object.entries(lasting.get(from) ?? {})) operators[uid] = state
      lasting.set(to, { ...lasting.get(from), ...lasting.get(to) })
    },
  }
}
