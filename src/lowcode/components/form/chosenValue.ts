import { getCompAttrI18n, getI18nText, staticI18n } from '../../texts'
import { isBlank } from '../../values/paths'
import type { FieldValue } from './typedValue'

/**
 * The stored value of a field with chosen records: `detail` is a single record, or a list that comes with its `ids`.
 */
export interface Choice {
  detail?: unknown
  ids?: string
}

/** The chosen records as a list. If an action wrote only ids, each record has just its id. */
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

/** The stored form of chosen records; `none` is stored if there are none. */
export const choiceOf = (
  records: readonly { id?: unknown }[],
  isSeveral: boolean,
  none: object = {},
): Choice => (isSeveral ? { detail: [...records], ids: idsOf(records) } : { detail: records[0] ?? none })

/**
 * Resolves a mismatch between `detail` and `ids` after an action has written only one of them: the newly written part
 * wins.
 */
export function agreed(before: Choice, now: Choice): Choice {
  if (!Array.isArray(now.detail) || now.ids === undefined) return now
  const ids = idsOf(now.detail)
  if (String(now.ids) === ids) return now
  if (now.detail !== before.detail) return now.ids && now.ids !== before.ids ? now : { ...now, ids }
  return { ...now, detail: [] }
}

/** A string to compare two values: equal if the same records are chosen. */
export function comparableChoice(value: Choice | null | undefined): string {
  const detail = value && typeof value === 'object' && 'detail' in value ? value.detail : value
  return isBlank(detail) ? '' : JSON.stringify(detail)
}

/**
 * For values that are chosen or uploaded, not typed. `ownFault` runs further checks. It returns an empty string if the
 * field already shows the error itself.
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
