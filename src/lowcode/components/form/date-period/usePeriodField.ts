import type { FieldRule } from '../../../records/fieldRules'
import { getI18nText, staticI18n } from '../../../texts'
import type { NodeProps } from '../../nodeProps'
import { dateText, patternOf, useDateLimits } from '../useDateField'
import { useField } from '../useField'

interface Period {
  startTime?: string | null
  /** The capital E is in stored records. */
  EndTime?: string | null
}

/** Both dates, or none if one is missing. Older records are lists with one date in each element. */
function datesOf(value: Period | Period[] | null | undefined): unknown[] {
  const [start, end] = Array.isArray(value)
    ? [value[0]?.startTime, value[1]?.EndTime]
    : [value?.startTime, value?.EndTime]
  return start && end ? [start, end] : []
}

/** A date range, stored as an object with two dates. */
export function usePeriodField(props: Readonly<NodeProps>) {
  const field = useField(props, {
    start: () => undefined,
    comparable: value => datesOf(value).join(),
    faultOf(value, { customDetail }, isRequired) {
      if (!isRequired || datesOf(value).length) return undefined
      const [rule]: FieldRule[] = customDetail?.rules ?? []
      return getI18nText(rule?.messageI18n, rule?.message) || getI18nText(staticI18n.required)
    },
  })
  const pattern = () => patternOf(field.attributes())
  return {
    ...field,
    pattern,
    limits: useDateLimits(props),
    dates: () => datesOf(field.value()).map(date => dateText(date, pattern())),
    choose: (dates: string[] | null) =>
      field.write({ startTime: dates?.[0] ?? null, EndTime: dates?.[1] ?? null }),
  }
}
