/*
 * Turns HTTP requests into calls of the platform's services. `createPlatform` first lets every
 * service register its answers in the routes; `handle` then tidies the path, serves sample files
 * and gives the rest to `replyOf`, and `send` writes out what comes back or what was thrown. The
 * services and the requests share one set of data. A `false` from `handle` means that nothing was
 * written and the caller must answer.
 */
import type { IncomingMessage, Server as HttpServer, ServerResponse } from 'node:http'
import { gzipSync } from 'node:zlib'
import { stringify } from 'lossless-json'
import { servicingCode } from '../src/api/service'
import { clientBase } from '../src/commons/settings/clientBase'
import { readBody } from './core/body'
import { FileReply, redirect, Refusal, type Exchange } from './core/exchange'
import { cloudRoot, isCloudHost } from './core/filesOrigin'
import { FirstAnswers } from './core/firstAnswers'
import { ReplyCut, type Replies } from './core/replies'
import { Routes, type Answer, type FoundRoute } from './core/routes'
import { createData } from './data'
import { services } from './services'
import { mediaFile } from './services/media'

/** Where the sample files lie. */
const mediaRoot = '/media/'

/**
 * Cuts by the length of the name, so a value may hold further `=` signs: `a=b=c` gives `b=c`.
 * Undefined without the header or the cookie.
 */
const cookieValue = (header: string | undefined, name: string) => {
  const pair = header?.split(/;\s*/).find(part => part.startsWith(`${name}=`))
  return pair && decodeURIComponent(pair.slice(name.length + 1))
}

/**
 * A HEAD request finds the route of its GET; Node itself leaves out the body.
 */
const methodOf = ({ method }: IncomingMessage) => (method === 'HEAD' ? 'GET' : method!)
/**
 * The closing slash counts: `/api/x` is a service, `/apis/x` is not.
 */
const isService = ({ pathname }: URL) => /^\/(api|gwapi|oauth)\//.test(pathname)

/**
 * A `FileReply` brings its own status, so `status` holds for JSON only.
 */
function send(response: ServerResponse, status: number, reply: unknown) {
  if (reply instanceof FileReply) {
    response.writeHead(reply.status, {
      'content-type': reply.type,
      'content-length': reply.bytes.length,
      ...reply.headers,
    })
    response.end(reply.bytes)
    return
  }
  // `undefined` has no JSON text, and reading its length would throw, so it goes out as an empty
  // object.
  const text = stringify(reply === undefined ? {} : reply)!
  // Characters, not bytes: a text of exactly 1000 still goes out plain.
  const packs = text.length > 1000 && response.req.headers['accept-encoding']?.includes('gzip')
  response.writeHead(status, {
    'content-type': 'application/json; charset=utf-8',
    'cache-control': 'no-store',
    ...(packs && { 'content-encoding': 'gzip' }),
  })
  response.end(packs ? gzipSync(text) : text)
}

interface Options {
  /** What the types of the replies hold; without them everything goes out. */
  replies?: Replies
  /** Whether it sends what we add to the described records. */
  extras?: boolean
  /** Hears of the fields that a reply has and its type has not. */
  onLeftOut?: (field: string) => void
}

/** The demo company's server with fresh data: a request handler and its sockets. */
export function createPlatform({ replies, extras = true, onLeftOut = () => {} }: Options = {}) {
  const cut = new ReplyCut(replies ?? { paths: {}, shapes: [] }, extras, onLeftOut)
  const routes = new Routes()
  const firstAnswers = new FirstAnswers()
  // Services fill this while they register, before there is a server; `attachSockets` runs it
  // later.
  const attachments: ((server: HttpServer) => void)[] = []
  const data = createData()
  for (const service of services) {
    // Binds the method first, so that a service names only path and answer and the route still
    // learns whose it is.
    const answers = (method: string) => (path: string, answer: Answer) =>
      routes.add(method, path, answer, service.name)
    service({
      get: answers('GET'),
      post: answers('POST'),
      put: answers('PUT'),
      remove: answers('DELETE'),
      data,
      now: data.now,
      onServer: attach => attachments.push(attach),
    })
  }

  async function exchangeOf(
    request: IncomingMessage,
    url: URL,
    params: Exchange['params'],
  ): Promise<Exchange> {
    // The header wins, and the cookie counts only when there is no header at all.
    const authorization =
      request.headers.authorization ?? cookieValue(request.headers.cookie, 'authorization')
    const visitor = data.sessions.memberOf(authorization)
    return {
      ...(await readBody(request)),
      method: methodOf(request),
      path: url.pathname,
      params,
      query: Object.fromEntries(url.searchParams),
      headers: request.headers as Record<string, string>,
      authorization,
      visitor,
      // A getter, so that a guest is refused only when an answer reads `member`; answers open to
      // guests read `visitor`. Spreading the exchange would run it.
      get member() {
        if (!visitor) throw new Refusal(0, 'Sign in first', 401)
        return visitor
      },
    }
  }

  /** What a service replies, unless a test has put something else in its place. */
  async function replyOf(request: IncomingMessage, url: URL, { path, params, answer }: FoundRoute) {
    // The order counts: a planted failure comes before a planted answer, and both work even while
    // the platform is closed for servicing. A planted answer also skips `cut`, so it goes out as
    // it was given.
    const method = methodOf(request)
    const failure = data.takeFailure(url.pathname)
    if (failure) throw failure
    const told = data.takeAnswer(method, path, url.pathname)
    if (told) return told.reply
    if (isService(url) && data.rules.SERVICING === 1)
      throw new Refusal(servicingCode, 'The platform is being looked after', 503)
    // Only now is the body read, so the replies above never wait for it.
    const exchange = await exchangeOf(request, url, params)
    return cut.apply(method, path, await firstAnswers.give(exchange, answer))
  }

  /** Answers a request of the platform; false when the path is none of its own. */
  async function handle(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    // Without this `//a/b` would be read as host `a` with path `/b`. The base is there only
    // because `URL` needs one.
    const url = new URL(request.url!.replace(/^\/+/, '/'), 'http://platform')
    // Codes of training classes name the client with two slashes.
    if (request.url!.startsWith(`/${clientBase}`)) {
      // The check reads the raw address, as `url` has already lost the extra slash.
      send(response, 200, redirect(`${url.pathname}${url.search}`))
      return true
    }
    if (url.pathname.startsWith(`/${cloudRoot}/`)) {
      if (!isCloudHost(request.headers)) return false
      // Leaves the slash after the root in place, so that the path can still match the media files
      // or a route below.
      url.pathname = url.pathname.slice(cloudRoot.length + 1)
    }
    if (url.pathname.startsWith(mediaRoot)) {
      const file = await mediaFile(url.pathname.slice(mediaRoot.length), request.headers.range)
      if (file) send(response, 200, file)
      return Boolean(file)
    }
    const call = `${methodOf(request)} ${url.pathname}`
    const found = routes.find(methodOf(request), url.pathname)
    if (!found) {
      // Only unknown service paths get a 404 here; others are left to the caller.
      if (!isService(url)) return false
      console.warn(`The local platform has no service at ${call}`)
      send(response, 404, { errorCode: 404, message: 'No such service' })
      return true
    }
    try {
      // The `await` must stay inside the `try`, or a refusal would pass the `catch` by.
      send(response, 200, await replyOf(request, url, found))
    } catch (error) {
      // Refusals are ordinary replies and are not logged; anything else is, and goes out as code 3
      // with status 500.
      if (!(error instanceof Refusal)) console.error(`${call}:`, error)
      const { status, errorCode, message, details } =
        error instanceof Refusal ? error : new Refusal(3, String(error), 500)
      // `details` come last, so a field of the same name in them wins.
      send(response, status, { errorCode, message, ...details })
    }
    return true
  }

  return {
    handle,
    data,
    paths: routes.paths,
    attachSockets: (server: HttpServer) => attachments.forEach(attach => attach(server)),
  }
}
