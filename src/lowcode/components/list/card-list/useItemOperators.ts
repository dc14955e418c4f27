import { onUnmounted, shallowReactive, type Ref } from 'vue'
import { rootVm } from '@/commons/rootView'
import { collectComponents, collectContainers, columnsOf } from '../../../values/nodes'
import type { NodeProps } from '../../nodeProps'
import type { ListRecord } from '../useInterfaceBinding'

interface StateChange {
  index: number
  targetUid: string
  state: string
}

/** How the components stand in each card. They start as configured, and actions change those of one card alone. */
export function useItemOperators(props: Readonly<NodeProps>, records: Readonly<Ref<readonly ListRecord[]>>) {
  const template = columnsOf(props.compData).flat()
  const configured = Object.fromEntries(
    [...collectContainers(template), ...collectComponents(template)].map(({ compAttr }) => [
      compAttr.uid,
      compAttr.operator,
    ]),
  )
  const changed = new WeakMap<ListRecord, Record<string, string>>()

  function operatorsOf(record: ListRecord) {
    let operators = changed.get(record)
    if (!operators) changed.set(record, (operators = shallowReactive(Object.create(configured))))
    return operators!
  }

  const outer = props.belongInfo ? `-${props.belongInfo.index}` : ''
  const event = `itemCompOperatorChange-${props.compData.compAttr.uid}${outer}`
  const change = (message: unknown) => {
    const { index, targetUid, state } = message as StateChange
    const record = records.value[index]
    if (record) operatorsOf(record)[targetUid] = state
  }
  rootVm.$on(event, change)
  onUnmounted(() => rootVm.$off(event, change))

  return {
    operatorsOf,
    /** A record that was changed keeps the look of its card. */
    carryOver(from: ListRecord, to: ListRecord) {
      const operators = changed.get(from)
      if (operators) changed.set(to, operators)
    },
  }
}
