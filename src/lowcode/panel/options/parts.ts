import type { ConditionRules } from '../../records/conditions'
import type { I18nText } from '../../records/i18nText'

/** A tab or a step. Components name it by its key. */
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

/** Its number may have been that of a deleted one; its key never was. Older parts have none. */
export function newPart(parts: readonly Part[], name: string): Part {
  const code = Math.max(parts.length, ...parts.map(part => part.code ?? 0)) + 1
  const key = String(code + Date.now())
  return { key, value: key, code, label: `${name}${code}` }
}
