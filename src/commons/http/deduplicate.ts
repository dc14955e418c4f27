import type { HttpClient, HttpRequest } from './client'
import type { HttpResponse } from './response'

const readMethods = ['get', 'head', 'jsonp']
export const isRead = ({ method = 'get' }: HttpRequest) => readMethods.includes(method)

/** The path, and its query merged with the parameters. */
function requestKey({ url, params }: Pick<HttpRequest, 'url' | 'params'>) {
  const [path, query] = url.split('?')
  const pairs = (query ?? '').split('&').filter(Boolean)
  const fromPath = Object.fromEntries(
    pairs.map(pair => [pair.split('=')[0], pair.split('=').slice(1).join('=')]),
  )
  return JSON.stringify({ url: path, params: { ...fromPath, ...params } })
}

/** A key for a read: equal for the same path and query, however they were passed. */
export function keyOf(request: HttpRequest) {
  try {
    return `${request.method ?? 'get'} ${requestKey(request)}`
  } catch (error) {
    console.log('DEBOUNCE ERROR:', error)
    return undefined
  }
}

/** Identical reads with `isCache` within the time window share one request. */
export function addHttpDebounce(
  client: HttpClient,
  { enableDebounce, debounceTime = 2000 }: { enableDebounce: boolean; debounceTime?: number },
) {
  if (!enableDebounce) return
  const sent = new Map<string, { response: Promise<HttpResponse>; startTime: number }>()
  client.interceptors.push((request, next) => {
    if (!request.isCache || !isRead(request)) return next(request)
    const key = keyOf(request)
    if (!key) return next(request)
    const known = sent.get(key)
    if (known && Date.now() - known.startTime <= (request.debounceTime ?? debounceTime)) return known.response
    const response = next(request)
    sent.set(key, { response, startTime: Date.now() })
    return response
  })
}
