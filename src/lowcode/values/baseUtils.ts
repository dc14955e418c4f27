import type { CompAttr } from '../records/nodes'

let lastId = 0

/** A unique id within this tab. Later ids are larger. */
export function genUniqueId(): string {
  lastId = Math.max(Date.now(), lastId + 1)
  return lastId.toString(36).toUpperCase()
}

export const ellipsisText = (text: string, length: number) =>
  text.length > length ? `${text.slice(0, length)}...` : text

const defaultLabel = (prefix: string) => prefix + Math.random().toFixed(4).slice(2)

/** Gives a new component a default name. */
export function ensureDefaultLabel(attributes: Partial<CompAttr>, prefix: string) {
  attributes.label ||= defaultLabel(prefix)
}
export function ensureDefaultLabelI18n(attributes: Partial<CompAttr>, prefix: string) {
  attributes.labelI18n ||= { zhCn: defaultLabel(prefix), i18nKey: '', i18nKeyId: '', isI18n: false }
}

const flags = new Map<unknown, boolean | null>([
  ['true', true],
  ['false', false],
  ['null', null],
  ['undefined', null],
])

/** Query parameters are text: this turns "true", "false" and "null" back into values. */
export const normaliseFlagText = (value: unknown) => (flags.has(value) ? flags.get(value) : value)
export const normaliseFlagObject = (values: unknown): Record<string, unknown> =>
  values && typeof values === 'object'
    ? Object.fromEntries(Object.entries(values).map(([key, value]) => [key, normaliseFlagText(value)]))
    : {}
