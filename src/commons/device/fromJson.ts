/** What a text of JSON holds; `otherwise` where there is none, or where it cannot be read. */
export function fromJson<T>(text: string | null | undefined, otherwise: T): T {
  try {
    return (JSON.parse(text || 'null') as T) ?? otherwise
  } catch {
    return otherwise
  }
}
