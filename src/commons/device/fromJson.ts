import { cleanReply } from '../http/cleanReply'

/** What a text of JSON holds; `otherwise` where there is none, or where it cannot be read. */
export function fromJson<T>(text: string | null | undefined, otherwise: T): T {
  try {
    return (JSON.parse(text || 'null') as T) ?? otherwise
  } catch {
    return otherwise
  }
}

const formOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value)

/** Where a record or a list is expected, anything else on the device counts as none. */
export const inForm = <T>(value: unknown, otherwise: T): T =>
  value === null || (typeof otherwise === 'object' && formOf(value) !== formOf(otherwise))
    ? otherwise
    : (value as T)

/**
 * A record of the server that lies in a text, on the device or within a reply: it comes in as replies do, without
 * `null`.
 */
export const recordFrom = <T>(text: string | null | undefined, otherwise: T): T =>
  inForm(cleanReply(fromJson<unknown>(text, otherwise)), otherwise)
