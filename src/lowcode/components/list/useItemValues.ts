import type { Ref } from 'vue'
import type { NodeProps } from '../nodeProps'
import type { ListRecord } from './useInterfaceBinding'

/** Keeps in the records of a list what members enter in its cards. A changed record is a new one. */
export function useItemValues(
  props: Readonly<NodeProps>,
  records: Ref<readonly ListRecord[]>,
  replaced: (before: ListRecord, after: ListRecord) => void = () => undefined,
  all: Readonly<Ref<readonly ListRecord[]>> = records,
) {
  return (index: number, uid: string, value: unknown) => {
    const before = records.value[index]
    if (!before) return
    const after = { ...before, [uid]: value }
    replaced(before, after)
    records.value = Object.freeze(records.value.map(record => (record === before ? after : record)))
    // The values of a list inside a card belong to that card.
    const own = props.compData.compAttr.uid
    props.write?.(own, { ...props.value?.[own], data: all.value })
  }
}
