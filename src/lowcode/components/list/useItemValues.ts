import type { Ref } from 'vue'
import type { NodeProps } from '../nodeProps'
import type { ListRecord } from './useInterfaceBinding'

/** Writes what members enter in a card to its record. The changed record is a new object. */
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
    // A list inside a card stores its values in the record of that card.
    const own = props.compData.compAttr.uid
    props.write?.(own, { ...props.value?.[own], data: all.value })
  }
}
