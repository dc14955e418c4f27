/*
 * Holds a time of day as milliseconds and turns it into text only for display and comparison. The
 * same pattern serves both, so a difference that the pattern hides is not a change.
 */
import { defaultOf, settingsOf } from './settings'
import { formatDate, readDate } from '../../values/dates'
import { isEmpty } from '../../values/paths'
import type { CompAttr } from '../../records/nodes'
import type { NodeProps } from '../nodeProps'
import { typedValue } from './typedValue'
import { useField } from './useField'

const minutesOnly = 5
const patternOf = (compAttr: CompAttr) =>
  Number(settingsOf(compAttr).timeformat ?? compAttr.timeformat) === minutesOnly ? 'HH:mm' : 'HH:mm:ss'
const textOf = (value: unknown, pattern: string) => (isEmpty(value) ? '' : formatDate(value, pattern))

/** A time of day, stored as milliseconds; the date part is ignored. Loaded records may contain text. */
export function useTimeField(props: Readonly<NodeProps>) {
  const field = useField(props, {
    ...typedValue,
    start: compAttr => defaultOf(compAttr) ?? undefined,
    // With 'HH:mm', 08:30:10 and 08:30:50 both become "08:30" and count as equal.
    comparable: (value, compAttr) => textOf(value, patternOf(compAttr)),
  })
  const pattern = () => patternOf(field.attributes())
  return {
    ...field,
    pattern,
    text: () => textOf(field.value(), pattern()),
    // A cleared time is null, because useField takes undefined for "no value yet" and would bring
    // the default back.
    choose: (time?: string | null) => field.write(time ? readDate(time).valueOf() : null),
    /** The earliest and latest time that can be chosen. */
    range(): (string | undefined)[] {
      const range = String(settingsOf(field.attributes()).range ?? field.attributes().range ?? '')
      // Bounds carry seconds whatever the field's pattern is. An empty side becomes undefined, and
      // without any range the list has one undefined entry.
      return range.split(',').map(bound => textOf(bound, 'HH:mm:ss') || undefined)
    },
  }
}
