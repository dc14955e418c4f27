import { compNames } from '../../records/nodes'
import { isEmpty } from '../../values/paths'
import type { NodeProps } from '../nodeProps'
import { useAutoNumber } from './useAutoNumber'
import { boundOf, defaultTextOf, precisionOf } from './settings'
import { getI18nText, staticI18n } from '../../texts'
import { typedValue } from './typedValue'
import { useField } from './useField'

/** As a number, unless that would lose digits. */
function numberOf(text: unknown) {
  const number = Number(text)
  return String(text).trim() && Math.abs(number) <= Number.MAX_SAFE_INTEGER ? number : text
}

/** What is wrong with something that was entered as a number. */
export function numberFault(value: unknown, precision: unknown): string | undefined {
  if (Number.isNaN(Number(value ?? 0))) return getI18nText(staticI18n.notNumber)
  const decimals = String(value ?? '').split('.')[1]?.length ?? 0
  if (isEmpty(precision) || decimals <= Number(precision)) return undefined
  return Number(precision)
    ? getI18nText(staticI18n.tooManyDecimals).replace('{1}', String(precision))
    : getI18nText(staticI18n.notWhole)
}

/** Fields that a member writes into. */
export function useTextField(props: Readonly<NodeProps>) {
  const isNumber = () => props.compData.compName === compNames.number
  const field = useField(props, {
    ...typedValue,
    start: compAttr => (isNumber() ? numberOf(defaultTextOf(compAttr)) : defaultTextOf(compAttr)),
    comparable: value => String(value ?? ''),
    faultOf: (value, compAttr, isRequired) =>
      (isNumber() ? numberFault(value, precisionOf(compAttr)) : undefined) ??
      typedValue.faultOf(value, compAttr, isRequired),
  })

  /** Words that are still being put together are no entry yet. */
  function take(event: Event) {
    if (!(event as InputEvent).isComposing) field.write((event.target as HTMLInputElement).value)
  }

  /** A limit of one line makes a single line of it. */
  function isMultiline() {
    const isArea = props.compData.compName === compNames.textArea
    const { enableLineBreak = isArea, maxRowCount } = field.attributes()
    return Boolean(enableLineBreak) && Number(maxRowCount) !== 1
  }

  useAutoNumber(field)

  return {
    ...field,
    isNumber,
    /** A number is one as soon as it is written to its end. */
    leave() {
      if (isNumber()) field.write(numberOf(field.value() ?? ''))
      return field.leave()
    },
    text: () => String(field.value() ?? ''),
    /** So many lines of it are shown where it is only read. */
    shownLines() {
      const { enableLineBreak, maxRowCount } = field.attributes()
      return enableLineBreak ? Number(maxRowCount) || undefined : 1
    },
    take,
    maxLength: () => boundOf(field.attributes(), 'MAX_LENGTH'),
    isMultiline,
    rows() {
      const { rowCount, maxRowCount } = field.attributes()
      const most = Number(maxRowCount) || undefined
      return { least: Math.min(Math.max(1, Number(rowCount) || 1), most ?? Infinity), most }
    },
    /** On several lines the key begins a new one. */
    enter(event: Event) {
      const { key, isComposing } = event as KeyboardEvent
      if (key === 'Enter' && !isComposing && !isMultiline()) void field.tell('enter')
    },
  }
}
