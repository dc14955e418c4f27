import { getCompAttrI18n, getI18nText, staticI18n } from '../../texts'
import type { FieldValue } from './typedValue'

/** A choice is stored as `detail`: one record, or a list of them with their `ids`. */
interface Choice {
  detail?: unknown
  ids?: string
}

/** Two choices are the same if the same records are chosen. */
export function comparableChoice(value: Choice | null | undefined): string {
  const detail = value && typeof value === 'object' && 'detail' in value ? value.detail : value
  if (!detail || (typeof detail === 'object' && !Object.keys(detail).length)) return ''
  return JSON.stringify(detail)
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
    const message = getI18nText(compAttr.REQUIRED_ERRORI18n, compAttr.REQUIRED_ERROR)
    return getCompAttrI18n(compAttr, 'label') + (message || getI18nText(staticI18n.required))
  },
})
