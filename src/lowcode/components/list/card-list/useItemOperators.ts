import { onUnmounted, shallowReactive, type Ref } from 'vue'
import { rootVm } from '@/commons/rootView'
import { usePage } from '../../../page/pageInterface'
import { isFor } from '../../../page/raised'
import { columnsOf, nodesByUid } from '../../../values/nodes'
import type { NodeProps } from '../../nodeProps'
import type { ListRecord } from '../useInterfaceBinding'

interface StateChange {
  index: number
  targetUid: string
  state: string
}

/** How the components stand in each card: as on the page, until an action changes those of one card alone. */
export function useItemOperators(props: Readonly<NodeProps>, records: Readonly<Ref<readonly ListRecord[]>>) {
  const page = usePage()
  const template = nodesByUid(columnsOf(props.compData).flat())
  const ofAll = new Proxy<Record<string, string>>(
    {},
    { get: (_, uid) => template.get(String(uid))?.compAttr.operator },
  )
  const changed = new WeakMap<ListRecord, Record<string, string>>()

  function operatorsOf(record: ListRecord) {
    let operators = changed.get(record)
    if (!operators) changed.set(record, (operators = shallowReactive(Object.create(ofAll))))
    return operators!
  }

  const outer = props.belongInfo ? `-${props.belongInfo.index}` : ''
  const event = `itemCompOperatorChange-${props.compData.compAttr.uid}${outer}`
  const change = (message: unknown) => {
    const { index, targetUid, state } = message as StateChange
    const record = records.value[index]
    if (record && isFor(page, message)) operatorsOf(record)[targetUid] = state
  }
  /** The page has said it for all cards. */
  const forget = (message: unknown) => {
    if (!isFor(page, message)) return
    const { targetUid } = message as StateChange
    for (const record of records.value) delete operatorsOf(record)[targetUid]
  }
  rootVm.$on(event, change)
  rootVm.$on('compOperatorChange', forget)
  onUnmounted(() => {
    rootVm.$off(event, change)
    rootVm.$off('compOperatorChange', forget)
  })

  return {
    operatorsOf,
    /** A record that was changed keeps the look of its card. */
    carryOver(from: ListRecord, to: ListRecord) {
      const operators = changed.get(from)
      if (operators) changed.set(to, operators)
    },
  }
}
