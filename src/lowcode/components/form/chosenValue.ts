import { getCompAttrI18n, getI18nText, staticI18n } from '../../texts'
import { isEmpty } from '../../values/paths'
import type { FieldValue } from './typedValue'

/** A choice is stored as `detail`: one record, or a list of them with their `ids`. */
export interface Choice {
  detail?: unknown
  ids?: string
}

/** Nothing, or a record or list of nothing: a text without words, a picture without a path. */
const isBlank = (value: unknown): boolean =>
  isEmpty(value) || (typeof value === 'object' && Object.values(value!).every(isBlank))

/** What is chosen, as a list. Actions may give the ids alone. */
export function recordsOf<T extends { id?: string }>(value: Choice | null | undefined): Partial<T>[] {
  const { detail, ids } = value ?? {}
  if (Array.isArray(detail) && detail.length) return detail
  if (!Array.isArray(detail) && !isBlank(detail)) return [detail as T]
  return ids
    ? String(ids)
        .split(',')
        .map(id => ({ id }) as Partial<T>)
    : []
}

export const idsOf = (records: readonly { id?: unknown }[]) => records.map(({ id }) => id).join()

/** The same as it is stored; `none` stands for no choice. */
export const choiceOf = (
  records: readonly { id?: unknown }[],
  isSeveral: boolean,
  none: object = {},
): Choice => (isSeveral ? { detail: [...records], ids: idsOf(records) } : { detail: records[0] ?? none })

/**
 * A choice of which an assignment has written one part alone. The other one still tells of the choice before, and gives
 * way.
 */
export function agreed(before: Choice, now: Choice): Choice {
  if (!Array.isArray(now.detail) || now.ids === undefined) return now
  const ids = idsOf(now.detail)
  if (String(now.ids) === ids) return now
  if (now.detail !== before.detail) return now.ids && now.ids !== before.ids ? now : { ...now, ids }
  return { ...now, detail: [] }
}

/** Two choices are the same if the same records are chosen. */
export function comparableChoice(value: Choice | null | undefined): string {
  const detail = value && typeof value === 'object' && 'detail' in value ? value.detail : value
  return isBlank(detail) ? '' : JSON.stringify(detail)
}

/**
 * Values that are chosen or uploaded, not typed. `ownFault` checks what the field demands beyond being filled; an empty
 * text tells that the field has said by itself what is wrong.
 */
export const chosenValue = (
  ownFault: (value: any) => string | undefined = () => undefined,
  start: FieldValue['start'] = () => undefined,
): FieldValue => ({
  start,
  comparable: comparableChoice,
  faultOf(value, compAttr, isRequired) {
    if (!isRequired || comparableChoice(value)) return ownFault(value)
    const message = getCompAttrI18n(compAttr, 'REQUIRED_ERROR')
    const isUsual = !message || message === staticI18n.notFilled.zhCn
    return getCompAttrI18n(compAttr, 'label') + (isUsual ? getI18nText(staticI18n.notFilled) : message)
  },
})
