/*
 * Strips emoji from text and unpacks settings whose values are themselves JSON text.
 * `parseFileCloudConfig` unpacks each scope on its own when the record has scopes, and otherwise
 * the record as a whole.
 */
import { fromJson } from '@/commons/device/fromJson'

const emoji = [
  /[\ud83c-\ud83e][\udc00-\udfff](?:\u200d|\ufe0f)?|[\d*#]\ufe0f\u20e3|[\d#]\u20e3|[\u203c-\u3299]\ufe0f\u200d?|[\u2122-\u2b55]|\u303d|\u00a9|\u00ae|\u3030/g,
  /\ud83c[\udf00-\udfff]|\ud83d[\udc00-\ude4f]/g,
  /[\ue000-\uf8ff]/g,
]

/** Older databases can't store emoji. */
export const stripEmoji = (text: string) => emoji.reduce((rest, signs) => rest.replace(signs, ''), text)

type Values = Record<string, unknown>

/** Parses JSON text within a record, two levels deep. */
function parsed(values: Values, depth = 2): Values {
  const read = (value: unknown) => {
    // Only text with a brace is parsed, so "12" or "true" stays text instead of changing its type.
    if (typeof value !== 'string' || !value.includes('{')) return value
    const inner = fromJson<unknown>(value, value)
    // The depth drops from 2 to 1 for the inner record; its JSON texts are still parsed, but what
    // lies within them stays as it is.
    return depth > 1 && typeof inner === 'object' ? parsed(inner as Values, depth - 1) : inner
  }
  return Object.fromEntries(Object.entries(values).map(([key, value]) => [key, read(value)]))
}

const scopes = ['current', 'standard']

/** The settings of the company's cloud storages arrive as JSON within JSON. */
export function parseFileCloudConfig(config: Values): Values {
  if (!scopes.some(scope => scope in config)) return parsed(config)
  const scopeOf = (value: unknown) =>
    parsed(typeof value === 'string' ? fromJson<Values>(value, {}) : ((value ?? {}) as Values))
  return Object.fromEntries(
    Object.entries(config).map(([key, value]) => [key, scopes.includes(key) ? scopeOf(value) : value]),
  )
}
