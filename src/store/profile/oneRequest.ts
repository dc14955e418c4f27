import { http, type HttpRequest } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'

type Method = 'get' | 'post' | 'put' | 'delete'

/**
 * Where to put an action's payload: into the query, into the form, as an id into the path (for a record its id, and the
 * record into the query), or as a list of ids.
 */
type Place = 'params' | 'form' | 'id' | 'ids'

function placed(place: Place, path: string, payload: unknown): HttpRequest {
  if (place === 'form') return { url: path, body: payload, emulateJSON: true }
  if (place === 'params') return { url: path, params: payload as object }
  const record = typeof payload === 'object' ? (payload as { id: string }) : undefined
  if (place === 'ids') return { url: path, params: { ids: payload } }
  return { url: pathWith(path, { id: record?.id ?? String(payload) }), params: record }
}

/**
 * Creates an action that only sends one request:
 *
 *     giveUpCourse: sends<string>('put', myStudyAPI.course.giveupStudyUrl, 'id'),
 */
export const sends =
  <Payload, Reply = any>(method: Method, path: string, place: Place = 'params') =>
  (_: unknown, payload: Payload): Promise<HttpResponse<Reply>> =>
    http({ method, ...placed(place, path, payload) })

/** The same, but returns the response body. */
export function reads<Payload, Reply = any>(method: Method, path: string, place?: Place) {
  const send = sends<Payload, Reply>(method, path, place)
  return async (_: unknown, payload: Payload): Promise<Reply> => (await send(_, payload)).body
}

/** The same without a payload. */
export const asks =
  <Reply>(path: string) =>
  (_: unknown): Promise<HttpResponse<Reply>> =>
    http.get(path)
