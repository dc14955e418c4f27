import { cleanReply } from '../http/cleanReply'

/** Parses JSON, or returns `otherwise` if the text is missing or invalid. */
export function fromJson<T>(text: string | null | undefined, otherwise: T): T {
  try {
    return (JSON.parse(text || 'null') as T) ?? otherwise
  } catch {
    return otherwise
  }
}

const formOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value)

/** Returns `otherwise` if the value is no object, or no array, where one is expected. */
export const inForm = <T>(value: unknown, otherwise: T): T =>
  value === null || (typeof otherwise === 'object' && formOf(value) !== formOf(otherwise))
    ? otherwise
    : (value as T)

/** Parses a server's record that is stored as text. Like a response, it has no `null`. */
export const recordFrom = <T>(text: string | null | undefined, otherwise: T): T =>
  inForm(cleanReply(fromJson<unknown>(text, otherwise)), otherwise)
