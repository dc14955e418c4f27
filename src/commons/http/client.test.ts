/*
 * Sends requests through the client to a real local server and checks both sides: what arrived
 * there, and what the caller gets back. The server records each message in `asked` and replies
 * with `answer`, which a test may change before it asks. Both are reset before each test, while
 * the server, the service address and the signed-in store are set up once for all of them.
 */
import { createServer, type IncomingMessage } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { serviceAddress } from '../addresses/addresses'
import { setVm } from '../rootView'
import { hostHttp, http, postForm, postJson, request } from './client'

/** A server that answers with what it was asked. */
let asked: { url?: string; headers: IncomingMessage['headers']; body: string }[] = []
let answer = { status: 200, body: '{}' }
const server = createServer((message, response) => {
  let body = ''
  message.on('data', chunk => (body += chunk))
  message.on('end', () => {
    asked.push({ url: message.url, headers: message.headers, body })
    // A request with a token header to another origin may be preceded by an OPTIONS request. That
    // one must succeed whatever `answer` says, or the real request would not be sent.
    response.writeHead(message.method === 'OPTIONS' ? 204 : answer.status, {
      'access-control-allow-origin': '*',
      'access-control-allow-headers': '*',
    })
    response.end(answer.body)
  })
})

beforeAll(async () => {
  // Port 0 lets the system pick a free one, so the address is known only once the server listens.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  window._domain_ = `http://127.0.0.1:${(server.address() as AddressInfo).port}/app/share`
  const state = { login: { authorization: 'Bearer__abc' }, system: { iosStore: false } }
  setVm({ $store: { state, getters: {} } } as never)
})
afterAll(() => server.close())
beforeEach(() => {
  asked = []
  answer = { status: 200, body: '{}' }
})

test('paths go to the backend with the token, forms hold lists as JSON text', async () => {
  await postForm('api/v1/some', { ids: [1, 2], name: '林', none: undefined })
  // The one with a body, as a preflight request is recorded, too, but has none.
  const sent = asked.find(({ body }) => body)!
  expect(sent.url).toBe('//api/v1/some')
  expect(sent.headers.authorization).toBe('Bearer__abc')
  expect(Object.fromEntries(new URLSearchParams(sent.body))).toEqual({ ids: '[1,2]', name: '林' })
})

test('a query leaves out what is missing and names each entry of a list', async () => {
  await request('api/v1/some?a=1', {
    params: { ids: [1, 2], name: '林 & 周', none: undefined, nothing: null },
  })
  const query = new URLSearchParams(asked.at(-1)!.url!.split('?')[1])
  expect([...query]).toEqual([
    ['a', '1'],
    ['ids[]', '1'],
    ['ids[]', '2'],
    ['name', '林 & 周'],
  ])
})

test('what the document has asked already is answered once, and a failure like any other', async () => {
  const address = serviceAddress('api/v1/some?key=a')
  const askFirst = () => {
    const sent = new XMLHttpRequest()
    sent.open('GET', `${address}&_=1`)
    sent.send()
    // Stored under the address without `_`, the name by which the client looks it up.
    window.lkhAsked = { [address]: sent }
  }
  askFirst()
  const read = () => request('api/v1/some', { params: { key: 'a' } })
  await read()
  expect(new Set(asked.map(({ url }) => url))).toEqual(new Set(['//api/v1/some?key=a&_=1']))
  await read()
  // The stored answer has been used up: this address lacks `_=1`, so the client has sent its own
  // request.
  expect(asked.at(-1)!.url).toBe('//api/v1/some?key=a')

  answer = { status: 500, body: '{"errorCode":1}' }
  askFirst()
  await expect(read()).rejects.toMatchObject({ status: 500, body: { errorCode: 1 } })
})

test('ids stay texts on their way in and out again, with every digit', async () => {
  // The first id has 21 digits, more than a number can hold exactly, so it must become text before
  // it is parsed as one. `count` is no id and stays a number.
  answer.body = '{"id":213446059324739584123,"parentId":12,"count":12,"rate":0.5}'
  const { body } = await request('api/v1/some')
  expect(body).toEqual({ id: '213446059324739584123', parentId: '12', count: 12, rate: 0.5 })
  await postJson('api/v1/some', body)
  expect(JSON.parse(asked.at(-1)!.body)).toEqual(body)
})

test('our own pages get no null, what companies wrote keeps it', async () => {
  answer.body = '{"id":"1","cover":null}'
  const bodies = await Promise.all([
    request('api/v1/some'),
    postForm('api/v1/some'),
    http.get('api/v1/some'),
    hostHttp.get('api/v1/some'),
    request('api/v1/some', { keepsNull: true }),
  ])
  // In the order of the requests above: only `hostHttp` and `keepsNull` leave the null in place.
  expect(bodies.map(({ body }) => 'cover' in body)).toEqual([false, false, false, true, true])
  answer = { status: 400, body: '{"errorCode":80100,"message":null}' }
  const failure = await http.get('api/v1/some').catch(failed => failed)
  expect(failure.body).toStrictEqual({ errorCode: 80100 })
})

// A URL without a host, and a header value with a character and a line break that headers don't
// allow.
test.each([
  ['an address', () => request('http://:80/some')],
  ['a header', () => request('api/v1/some', { headers: { name: '林\n' } })],
])('%s that the browser refuses counts as no answer', async (_, ask) => {
  await expect(ask()).rejects.toMatchObject({ ok: false, status: 0 })
})

test('a failure rejects with the same shape as a reply', async () => {
  answer = { status: 403, body: '{"errorCode":80100,"message":"no"}' }
  await expect(request('api/v1/some')).rejects.toMatchObject({
    ok: false,
    status: 403,
    body: { errorCode: 80100 },
  })
  await expect(http.get('http://127.0.0.1:1/')).rejects.toMatchObject({ ok: false, status: 0 })
})

test.each([
  ['a list', 'api/v1/system/resource-config/front', []],
  ['a page', 'api/v1/course-study/my/subjects?page=1', { items: [] }],
  ['a record, by a key behind its path', 'oauth/api/v1/rule-config/start?key=RULE', {}],
  ['a record, by its id', 'api/v1/live/gensee/detail/12', {}],
  ['what no type describes', 'api/v1/some', undefined],
  // The first one waits until the types of all services are read.
])('a reply of nothing is an empty one: %s', { timeout: 120_000 }, async (_name, path, empty) => {
  // A literal null and an empty body count alike; where no type is known, the result is undefined.
  for (const body of ['null', '']) {
    answer = { status: 200, body }
    expect((await request(path)).body).toEqual(empty)
  }
})
