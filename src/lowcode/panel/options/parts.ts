import type { ConditionRules } from '../../records/conditions'
import type { I18nText } from '../../records/i18nText'

/** A tab or step. Components refer to it by `key`. */
export interface Part {
  key: string
  code?: number
  value?: string
  label?: string
  labelI18n?: I18nText
  isHideByRule?: boolean
  rules?: ConditionRules | null
  isInitTab?: boolean
  isRefresh?: boolean
  [more: string]: any
}

/** The key contains the time, so that it is never reused after a deletion. The number may be. */
export function newPart(parts: readonly Part[], name: string): Part {
  const code = Math.max(parts.length, ...parts.map(part => part.code ?? 0)) + 1
  const key = String(code + Date.now())
  return { key, value: key, code, label: `${name}${code}` }
}
