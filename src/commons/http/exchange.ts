export interface Message {
  address: string
  method?: string
  headers?: Record<string, string>
  /** A form, a file or a text goes as it is, anything else as JSON. */
  body?: unknown
  /** Milliseconds; 0 for as long as it takes. */
  timeout?: number
  responseType?: 'blob' | 'arraybuffer'
  signal?: AbortSignal
  onUploadProgress?: (loaded: number, total?: number) => void
}

export interface Reply {
  /** 0 when no answer came. */
  status: number
  statusText: string
  headers: Record<string, string>
  /** The text, unless `responseType` asks for something else. */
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
    /** Reads that the document sends while the client's own files are still on their way, by address. */
    lkhAsked?: Record<string, XMLHttpRequest>
    /** The document's cookies at that time. */
    lkhAskedBy?: string
  }
}

/** The request that the document has sent for this, if it has. Its answer serves once. */
function takeAsked(address: string) {
  // The time in an address only keeps browsers from answering by themselves.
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
    // The browser refuses the address or a header.
    return undefined
  }
}

/** One question to a server and its answer. Only this kind of request tells how far an upload is. */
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

/** The address with a query. Missing values stay away, and each entry of a list stands for itself. */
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
