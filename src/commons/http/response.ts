/** What every request resolves to, and what it rejects with when it fails. */
export interface HttpResponse<T = any> {
  ok: boolean
  /** 0 when no answer came. */
  status: number
  statusText: string
  body: T
  headers: Record<string, string>
  json(): Promise<T>
}

export function toResponse<T>(
  status: number,
  statusText: string,
  body: T,
  headers: Record<string, string> = {},
): HttpResponse<T> {
  return { ok: status >= 200 && status < 300, status, statusText, body, headers, json: async () => body }
}

/**
 * What is rejected with once nobody waits for the answer: whoever asked has signed out, or has left the page. Nobody is
 * told of it.
 */
export const unwanted = toResponse(499, 'No longer wanted', undefined)
