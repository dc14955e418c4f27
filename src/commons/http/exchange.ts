export interface Message {
  address: string
  method?: string
  headers?: Record<string, string>
  /** Forms, files and text are sent as they are, anything else as JSON. */
  body?: unknown
  /** In milliseconds; 0 for none. */
  timeout?: number
  responseType?: 'blob' | 'arraybuffer'
  signal?: AbortSignal
  onUploadProgress?: (loaded: number, total?: number) => void
}

export interface Reply {
  /** 0 if there was no response. */
  status: number
  statusText: string
  headers: Record<string, string>
  /** Text, unless `responseType` asks for something else. */
  body: unknown
}

const isPlain = (body: unknown) =>
  typeof body === 'string' ||
  [URLSearchParams, FormData, Blob, ArrayBuffer].some(kind => body instanceof kind) ||
  ArrayBuffer.isView(body)

function headersOf(request: XMLHttpRequest) {
  const lines = request.getAllResponseHeaders().trim().split(/\r?\n/).filter(Boolean)
  return Object.fromEntries(
    lines.map(line => {
      const [name = '', ...value] = line.split(':')
      return [name.toLowerCase(), value.join(':').trim()]
    }),
  )
}

declare global {
  interface Window {
    /** Requests that index.html sends while the client's code is still loading, by address. */
    lkhAsked?: Record<string, XMLHttpRequest>
    /** The cookies when they were sent. */
    lkhAskedBy?: string
  }
}

/** The request that index.html has already sent for this address, if any. It is used only once. */
function takeAsked(address: string) {
  // The time in an address only prevents a cached response.
  const [plain = ''] = address.split(/[?&]_=/)
  const request = window.lkhAsked?.[plain]
  delete window.lkhAsked?.[plain]
  return request
}

function send({ address, method = 'get', headers, body, signal, ...options }: Message) {
  const request = new XMLHttpRequest()
  const { timeout = 0, responseType = '', onUploadProgress } = options
  signal?.addEventListener('abort', () => request.abort())
  if (onUploadProgress)
    request.upload.onprogress = ({ loaded, total, lengthComputable }) =>
      onUploadProgress(loaded, lengthComputable ? total : undefined)

  request.open(method.toUpperCase(), address)
  Object.assign(request, { timeout, responseType })
  const isJson = body !== undefined && !isPlain(body)
  const sent = {
    Accept: 'application/json, text/plain, */*',
    ...(isJson && { 'Content-Type': 'application/json' }),
    ...headers,
  }
  for (const [name, value] of Object.entries(sent)) request.setRequestHeader(name, value)
  request.send(isJson ? JSON.stringify(body) : (body as XMLHttpRequestBodyInit | undefined))
  return request
}

function trySend(message: Message) {
  try {
    return send(message)
  } catch {
    // The browser rejects the address or a header.
    return undefined
  }
}

/** Sends one request. `XMLHttpRequest`, because `fetch` does not report the progress of uploads. */
export const exchange = (message: Message) =>
  new Promise<Reply>(resolve => {
    const request = takeAsked(message.address) ?? trySend(message)
    if (!request) return resolve({ status: 0, statusText: '', headers: {}, body: '' })
    const answer = () =>
      resolve({
        status: request.status,
        statusText: request.statusText,
        headers: headersOf(request),
        body: request.response ?? '',
      })
    if (request.readyState === XMLHttpRequest.DONE) answer()
    else request.onloadend = answer
  })

/** Adds a query to an address. Missing values are left out, lists become repeated parameters. */
export function withQuery(address: string, params: object = {}) {
  const query = new URLSearchParams()
  for (const [name, value] of Object.entries(params)) {
    if (Array.isArray(value)) for (const entry of value) query.append(`${name}[]`, String(entry))
    else if (value !== undefined && value !== null)
      query.append(name, typeof value === 'object' ? JSON.stringify(value) : String(value))
  }
  const text = query.toString()
  return text ? address + (address.includes('?') ? '&' : '?') + text : address
}
