/*
 * Keeps a date field's value as text in one format and checks it against an earliest and a latest
 * date. useDateField passes useField a kind whose default, comparison and check all go through
 * patternOf, so they agree with the text that is shown and written. The limits come as a function
 * and are worked out anew with each call, because a bound may depend on other values of the page.
 */
import { usePage } from '../../page/pageInterface'
import {
  datePatterns,
  isWithin,
  limitsOfField,
  limitsOfRange,
  type DateLimits,
  type DateRange,
} from '../../values/dateLimits'
import { formatDate, readDate, string2number } from '../../values/dates'
import { nodesByUid } from '../../values/nodes'
import { isEmpty } from '../../values/paths'
import { getAssignValue } from '../../values/references'
import type { CompAttr } from '../../records/nodes'
import type { NodeProps } from '../nodeProps'
import { getI18nText, staticI18n } from '../../texts'
import { defaultOf, ruleOf, settingsOf, typeSettingsOf } from './settings'
import { typedValue, type FieldValue } from './typedValue'
import { useField } from './useField'

/**
 * The field's settings win over the node's own timeformat, and index 2 applies if neither is set.
 * Because of ??, a stored 0 counts as a choice: settings with 0 and a node with 1 give
 * datePatterns[0].
 */
export const patternOf = (compAttr: CompAttr): string =>
  datePatterns[settingsOf(compAttr).timeformat ?? compAttr.timeformat ?? 2]!

/** A stored date in the field's format. */
export const dateText = (value: unknown, pattern: string) =>
  isEmpty(value) ? '' : formatDate(value, pattern)

/** The earliest and latest date of a field. They may depend on other fields of the page. */
export function useDateLimits(props: Readonly<NodeProps>) {
  const page = usePage()
  // The named entries come after the spread, so a page variable called saasData, systemList or
  // partVariable cannot replace them.
  const resolve = (rightValue: unknown) =>
    getAssignValue(
      { assignType: 2, rightValue },
      {
        ...page.varMap,
        saasData: page.saasData,
        systemList: page.systemList,
        partVariable: props.value,
      },
      key => nodesByUid(page.pageInfor).has(key),
    )
  return (): DateLimits => {
    const { compAttr } = props.compData
    const range: DateRange | undefined = settingsOf(compAttr).dateRange
    // A stored range counts only if one of the two custom marks is set. Otherwise the limits come
    // from the type settings, even if a range is still present.
    if (range && (compAttr.ruleType === 'customDetail' || range.dateType === 'custom'))
      return limitsOfRange(range, resolve)
    return limitsOfField(typeSettingsOf(compAttr))
  }
}

const outOfRange = (compAttr: CompAttr, type: 'MIN_DATE' | 'MAX_DATE') => {
  const { messageI18n, message } = ruleOf(compAttr, type) ?? {}
  return getI18nText(messageI18n, message) || getI18nText(staticI18n.dateOutOfRange)
}

/** Returns an error message if a date is outside its limits. */
function faultOfLimits(value: unknown, limits: DateLimits, compAttr: CompAttr): string | undefined {
  // Empty dates pass here, since whether a value is required is checked before the limits.
  if (isEmpty(value) || isWithin(value, limits, patternOf(compAttr))) return undefined
  // The date is already known to be outside, so a second test with only the lower limit tells
  // which side it broke. With limits from the 10th to the 20th, the 25th passes that test and
  // gives MAX_DATE, while the 5th fails it and gives MIN_DATE.
  return outOfRange(
    compAttr,
    isWithin(value, { from: limits.from }, patternOf(compAttr)) ? 'MAX_DATE' : 'MIN_DATE',
  )
}

/** A date, stored as text in the field's format. Loaded records may contain milliseconds. */
export function useDateField(props: Readonly<NodeProps>) {
  const limits = useDateLimits(props)
  const kind: FieldValue = {
    start(compAttr) {
      // A default that gives no number leaves the field without a start value.
      const at = string2number(defaultOf(compAttr))
      return Number.isNaN(at) ? undefined : formatDate(at, patternOf(compAttr))
    },
    // Milliseconds and text for the same date become equal here, so useField does not take a mere
    // difference in storage for a change.
    comparable: (value, compAttr) => dateText(value, patternOf(compAttr)),
    faultOf: (value, compAttr, isRequired) =>
      typedValue.faultOf(value, compAttr, isRequired) ?? faultOfLimits(value, limits(), compAttr),
  }
  const field = useField(props, kind)
  const pattern = () => patternOf(field.attributes())
  return {
    ...field,
    limits,
    pattern,
    text: () => dateText(field.value(), pattern()),
    /** Cleared dates are stored as null: undefined would bring the default back. */
    choose: (value?: unknown) => field.write(isEmpty(value) ? null : readDate(value).format(pattern())),
  }
}
