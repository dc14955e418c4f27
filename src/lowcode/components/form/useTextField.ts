import { compNames } from '../../records/nodes'
import type { NodeProps } from '../nodeProps'
import { boundOf, defaultTextOf } from './settings'
import { typedValue } from './typedValue'
import { useField } from './useField'

/** Fields that a member writes into. */
export function useTextField(props: Readonly<NodeProps>) {
  const field = useField(props, { ...typedValue, start: defaultTextOf })

  /** Words that are still being put together are no entry yet. */
  function take(event: Event) {
    if (!(event as InputEvent).isComposing) field.write((event.target as HTMLInputElement).value)
  }

  return {
    ...field,
    text: () => String(field.value() ?? ''),
    take,
    maxLength: () => boundOf(field.attributes(), 'MAX_LENGTH'),
    /** A limit of one line makes a single line of it. */
    isMultiline() {
      const isArea = props.compData.compName === compNames.textArea
      const { enableLineBreak = isArea, maxRowCount } = field.attributes()
      return Boolean(enableLineBreak) && Number(maxRowCount) !== 1
    },
    rows() {
      const { rowCount, maxRowCount } = field.attributes()
      return { least: Math.max(1, Number(rowCount) || 1), most: Number(maxRowCount) || undefined }
    },
    enter(event: Event) {
      const { key, isComposing } = event as KeyboardEvent
      if (key === 'Enter' && !isComposing) void field.tell('enter')
    },
  }
}
export type TextField = ReturnType<typeof useTextField>
