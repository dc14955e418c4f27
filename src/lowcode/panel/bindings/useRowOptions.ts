import { computed } from 'vue'
import type { ParamRow } from '../../records/params'
import type { ReadingMode } from '../../values/references'
import { useDesignedPage } from '../designedPage'
import { replyOptions, wholeRecords } from './assignments'
import type { DataField, Sources } from './dataObjects'
import { useDataOptions } from './useDataOptions'

/** Props for editing an assignment. */
export interface RowProps {
  /** Changed directly, because the dialog works on a copy. */
  row: ParamRow
  sources?: Sources
  /**
   * "outData": values are taken from a response, or from the record that the parent row reads. Its fields are
   * `rightOptions`.
   */
  mode?: ReadingMode
  rightOptions?: readonly DataField[]
  dynamicWays?: number | readonly number[]
}

/** The possible sources of a value. */
export function useRowOptions(props: Readonly<RowProps>) {
  const { page } = useDesignedPage()
  const isRecord = () => props.row.dataType === 'OBJECT'
  const ofPage = useDataOptions(() => ({
    ...props.sources,
    dynamicWays: props.dynamicWays,
    leftTypes: isRecord() ? undefined : props.row.dataType || undefined,
  }))
  return computed(() => {
    if (props.mode !== 'outData') return isRecord() ? wholeRecords(ofPage.value) : ofPage.value
    const { variableConfig } = Object.values(page.settings)[0] ?? {}
    return replyOptions(props.rightOptions ?? [], props.row.dataType, variableConfig)
  })
}
