/** The result of a request. Failed requests reject with it, too. */
export interface HttpResponse<T = any> {
  ok: boolean
  /** 0 if there was no response. */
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
 * The error of a request that nobody waits for any more, as the member has signed out or left the page. It is never
 * shown.
 */
export const unwanted = toResponse(499, 'No longer wanted', undefined)
