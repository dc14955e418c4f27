import { shallowRef } from 'vue'
import { numberText } from '@/commons/formats/typed'
import { isOwnEnter } from '@/commons/utils/ownEnter'
import { compNames } from '../../records/nodes'
import { isEmpty } from '../../values/paths'
import type { NodeProps } from '../nodeProps'
import { useAutoNumber } from './useAutoNumber'
import { boundOf, defaultTextOf, precisionOf } from './settings'
import { getI18nText, staticI18n } from '../../texts'
import { typedValue } from './typedValue'
import { useField } from './useField'

/** Converts to a number, unless that would lose digits. */
function numberOf(text: unknown) {
  const number = Number(text)
  return String(text).trim() && Math.abs(number) <= Number.MAX_SAFE_INTEGER ? number : text
}

/** Returns an error message if the input is not a valid number. */
export function numberFault(value: unknown, precision: unknown): string | undefined {
  if (Number.isNaN(Number(value ?? 0))) return getI18nText(staticI18n.notNumber)
  const decimals = String(value ?? '').split('.')[1]?.length ?? 0
  if (isEmpty(precision) || decimals <= Number(precision)) return undefined
  return Number(precision)
    ? getI18nText(staticI18n.tooManyDecimals).replace('{1}', String(precision))
    : getI18nText(staticI18n.notWhole)
}

/** Fields for typed text or numbers. */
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

  /** Unfinished text of an input method (IME), for example in Chinese. It is not yet written to the value. */
  const composed = shallowRef<string>()
  function take(event: Event) {
    const { value } = event.target as HTMLInputElement
    if (!(event as InputEvent).isComposing) {
      composed.value = undefined
      return field.write(value)
    }
    // Marks the field as edited, so that a late response cannot overwrite what is being typed.
    if (composed.value === undefined) field.write(field.value() ?? '')
    composed.value = value
  }

  /** With a limit of one line the field is a single-line input. */
  function isMultiline() {
    const isArea = props.compData.compName === compNames.textArea
    const { enableLineBreak = isArea, maxRowCount } = field.attributes()
    return Boolean(enableLineBreak) && Number(maxRowCount) !== 1
  }

  useAutoNumber(field)

  return {
    ...field,
    isNumber,
    /**
     * On blur, numeric text becomes a number, and a single line loses leading and trailing spaces. This does not count
     * as input: the member may only have passed through the field.
     */
    leave() {
      const text = String(field.value() ?? '')
      if (isNumber()) field.complete(numberOf(numberText(text)))
      else if (!isMultiline() && text !== text.trim()) field.complete(text.trim())
      return field.leave()
    },
    text: () => composed.value ?? String(field.value() ?? ''),
    /** Maximum number of lines in read-only state. */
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
    /** In a multi-line field the Enter key starts a new line instead. */
    enter(event: Event) {
      if (isOwnEnter(event) && !isMultiline()) void field.tell('enter')
    },
  }
}
