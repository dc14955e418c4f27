import { computed } from 'vue'
import type { ParamRow } from '../../records/params'
import type { ReadingMode } from '../../values/references'
import { useDesignedPage } from '../designedPage'
import { replyOptions, wholeRecords } from './assignments'
import type { DataField, Sources } from './dataObjects'
import { useDataOptions } from './useDataOptions'

/** What a row is edited with. */
export interface RowProps {
  /** Edited in place: it is the dialog's own copy. */
  row: ParamRow
  sources?: Sources
  /** "outData": its sources lie in a reply, or in what the row around it reads, whose fields are `rightOptions`. */
  mode?: ReadingMode
  rightOptions?: readonly DataField[]
  dynamicWays?: number | readonly number[]
}

/** The values that a row can be taken from. */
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
