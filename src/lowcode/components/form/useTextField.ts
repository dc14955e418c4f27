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

  /** What stands in the field while a word is put together: that is no entry yet. */
  const composed = shallowRef<string>()
  function take(event: Event) {
    const { value } = event.target as HTMLInputElement
    if (!(event as InputEvent).isComposing) {
      composed.value = undefined
      return field.write(value)
    }
    // From the first letter on the member comes before late answers.
    if (composed.value === undefined) field.write(field.value() ?? '')
    composed.value = value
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
    /**
     * Written to its end, a number is one, and a line has no blanks around it, which nobody sees. Whoever only passes through
     * has entered nothing.
     */
    leave() {
      const text = String(field.value() ?? '')
      if (isNumber()) field.complete(numberOf(numberText(text)))
      else if (!isMultiline() && text !== text.trim()) field.complete(text.trim())
      return field.leave()
    },
    text: () => composed.value ?? String(field.value() ?? ''),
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
      if (isOwnEnter(event) && !isMultiline()) void field.tell('enter')
    },
  }
}
