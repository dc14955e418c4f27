import type { Path } from '@/api/service'
import { encrypt } from '../cipher'
import { serviceAddress, mayReceiveToken } from '../addresses/addresses'
import { climbs } from '../addresses/pathParts'
import { ownSignIn } from '../member/signedIn'
import { isRead } from './deduplicate'
import { emptyReply } from './emptyReply'
import { exchange, withQuery } from './exchange'
import { parseReply } from './parseJson'
import { toResponse, type HttpResponse } from './response'
import { occupyLine } from './whenFree'
import { cleanReply } from './cleanReply'

type Params = Record<string, unknown>

export interface HttpOptions {
  method?: 'get' | 'post' | 'put' | 'patch' | 'delete' | 'head' | 'jsonp'
  /** The query parameters. */
  params?: object
  body?: unknown
  /** Sends the body form-encoded instead of as JSON. */
  emulateJSON?: boolean
  /** Called before sending; the request can still be aborted. */
  before?: (request: { abort(): void }) => void
  timeout?: number
  headers?: Record<string, string>
  /** The company name that was entered before a sign-in; it is sent encrypted. */
  companyName?: string
  responseType?: 'blob' | 'arraybuffer'
  onUploadProgress?: (loaded: number, total?: number) => void
  /** Identical reads within `debounceTime` milliseconds share one request. */
  isCache?: boolean
  debounceTime?: number
  /** In which store the response cache keeps the response, and for how many seconds. */
  isStorage?: string
  isExpired?: number
  /** Keeps `null` in the response, for data that companies or members wrote, where it may be a value. */
  keepsNull?: boolean
}

export type HttpRequest = HttpOptions & { url: string }
export type Send = (request: HttpRequest) => Promise<HttpResponse>
/** Can change or answer a request, and see its response. */
export type Interceptor = (request: HttpRequest, next: Send) => Promise<HttpResponse>

export interface HttpClient {
  <T = any>(request: HttpRequest): Promise<HttpResponse<T>>
  get<T = any>(url: string, options?: HttpOptions): Promise<HttpResponse<T>>
  delete<T = any>(url: string, options?: HttpOptions): Promise<HttpResponse<T>>
  head<T = any>(url: string, options?: HttpOptions): Promise<HttpResponse<T>>
  jsonp<T = any>(url: string, options?: HttpOptions): Promise<HttpResponse<T>>
  post<T = any>(url: string, body?: unknown, options?: HttpOptions): Promise<HttpResponse<T>>
  put<T = any>(url: string, body?: unknown, options?: HttpOptions): Promise<HttpResponse<T>>
  patch<T = any>(url: string, body?: unknown, options?: HttpOptions): Promise<HttpResponse<T>>
  interceptors: Interceptor[]
}

/** Form fields as the services expect them: lists and objects as JSON text, missing values left out. */
export function toForm(body: unknown): URLSearchParams {
  const form = new URLSearchParams()
  for (const [name, value] of Object.entries((body ?? {}) as Params)) {
    if (value === undefined || value === null) continue
    form.append(name, typeof value === 'object' ? JSON.stringify(value) : String(value))
  }
  return form
}

/** Timeout in milliseconds; uploads and downloads have none. */
const patience = 30_000
const carriesFile = ({ body, responseType }: HttpOptions) => body instanceof FormData || Boolean(responseType)

/** On the site's own origin the cookie carries the token; other services of the platform get it as a header. */
export function tokenHeader(address: string, token = ownSignIn()): Record<string, string> {
  if (!token || !mayReceiveToken(address)) return {}
  const isOwnOrigin = new URL(address, location.href).origin === location.origin
  return isOwnOrigin ? {} : { Authorization: token }
}

const send: Send = async request => {
  const address = serviceAddress(request.url)
  if (climbs(address)) throw toResponse(404, 'Not Found', { errorCode: 900005 })
  const controller = new AbortController()
  request.before?.({ abort: () => controller.abort() })
  const { method = 'get', body, emulateJSON, companyName, onUploadProgress, responseType } = request
  const hasBody = !['get', 'head', 'jsonp'].includes(method)
  const reply = await exchange({
    address: withQuery(address, request.params),
    // "jsonp" is sent as a plain read, as running a response as a script is unsafe.
    method: method === 'jsonp' ? 'get' : method,
    body: hasBody ? (emulateJSON ? toForm(body) : (body ?? undefined)) : undefined,
    headers: {
      ...tokenHeader(address),
      ...(companyName && {
        muCompanyNameHeader: encrypt(companyName, window.lkhDeployment.cipherKeys.multiBaseKey),
      }),
      ...request.headers,
    },
    timeout: request.timeout ?? (carriesFile(request) ? 0 : patience),
    signal: controller.signal,
    responseType,
    onUploadProgress,
  })
  const response = toResponse(reply.status, reply.statusText, parseReply(reply.body), reply.headers)
  if (response.ok) return response
  throw response
}

function clientOf(http: Send, interceptors: Interceptor[]): HttpClient {
  const read = (method: HttpOptions['method']) => (url: string, options?: HttpOptions) =>
    http({ ...options, url, method })
  const write = (method: HttpOptions['method']) => (url: string, body?: unknown, options?: HttpOptions) =>
    http({ ...options, url, body, method })
  return Object.assign((request: HttpRequest) => http(request), {
    interceptors,
    get: read('get'),
    delete: read('delete'),
    head: read('head'),
    jsonp: read('jsonp'),
    post: write('post'),
    put: write('put'),
    patch: write('patch'),
  })
}

/** A client that returns responses unchanged. */
export function createHttp(): HttpClient {
  const interceptors: Interceptor[] = []
  const http: Send = ({ method, ...request }) => {
    const through = interceptors.reduceRight<Send>(
      (next, seen) => sent => seen(sent, next),
      sent => occupyLine(send(sent)),
    )
    // External libraries write the method in capitals.
    return through({ ...request, method: method?.toLowerCase() as HttpOptions['method'] })
  }
  return clientOf(http, interceptors)
}

/** For companies' scripts and external libraries. */
export const hostHttp = createHttp()

const withBody = (response: HttpResponse, body: unknown): HttpResponse =>
  body === response.body ? response : { ...response, body, json: async () => body }

const cleaned = (response: HttpResponse) => withBody(response, cleanReply(response.body))
const isNothing = ({ body }: HttpResponse) => body === null || body === undefined || body === ''

/** For our own pages: responses are cleaned up, so that they match the types of the paths. */
export const http = clientOf(
  ({ keepsNull, ...request }) =>
    keepsNull
      ? hostHttp(request)
      : hostHttp(request).then(
          async response =>
            isNothing(response)
              ? withBody(response, await emptyReply(request.url, isRead(request)).catch(() => undefined))
              : cleaned(response),
          failure => {
            throw cleaned(failure)
          },
        ),
  hostHttp.interceptors,
)

/** Sends a request: `request(courseAPI.list, { params })`. */
export function request<T = any>(url: Path<T>, options: HttpOptions = {}): Promise<HttpResponse<T>> {
  return http<T>({ method: 'get', ...options, url })
}

/** Reads and returns the response body: `read(courseAPI.list, { page })`. */
export async function read<T = any>(path: Path<T>, params: object = {}): Promise<T> {
  return (await request<T>(path, { params })).body
}

/** A POST with a form body, as most services expect it. */
export function postForm<T = any>(
  url: Path<any, T>,
  body: object = {},
  options: HttpOptions = {},
): Promise<HttpResponse<T>> {
  return http<T>({ ...options, url, body, method: 'post', emulateJSON: true })
}

/** A POST with a JSON body. */
export function postJson<T = any>(
  url: Path<any, T>,
  body: object = {},
  options: HttpOptions = {},
): Promise<HttpResponse<T>> {
  return http<T>({ ...options, url, body, method: 'post' })
}

/** A PUT with a form body. */
export function putForm<T = any>(url: Path<any, T>, body: object = {}): Promise<HttpResponse<T>> {
  return http<T>({ url, body, method: 'put', emulateJSON: true })
}
