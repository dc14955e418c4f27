/*
 * Tests what happens to reads and writes when the browser's cookie no longer matches the page's
 * own sign-in. A local server names the owner of each sign-in from the token it receives, and
 * `events` change the cookie while it is being asked. The mocked root view holds the page's side:
 * its sign-in, its member and the way to adopt a renewed cookie.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { unwanted } from '../http/response'
import { isRefusal } from '../keeping/sendOnce'
import { setVm } from '../rootView'
import { signInParts } from './signInText'
import { forSameMember, inOwnName } from './sameMember'
import { signInCookie } from './signInCookie'

/**
 * The set of known sign-ins lives in the module and outlasts a test. Without a new number each
 * time, a cookie accepted in one test could pass in the next without a question.
 */
let turn = 0
/** Sign-ins are called by their member, and are others in each test. */
const textOf = (signIn: string) => `Bearer__${signIn}-${turn}`
const cookie = (signIn: string) => (document.cookie = `authorization=${textOf(signIn)}; Path=/`)

/** What happens on the platform and beside the page while it is asked whose a sign-in is. */
let events: (() => unknown)[] = []
let asked = 0
const isDown = { settings: false, members: false }
const server = createServer((message, response) => {
  // The authorization header makes the browser side send a preflight first. It must not count as a
  // question or use up an event.
  const isAsked = message.method !== 'OPTIONS'
  // A token such as `lin-2-5` belongs to `lin`. It is read before the event runs, so the answer is
  // about the old cookie even if the event sets a new one.
  const holder = signInParts(message.headers.authorization ?? '')[1].split('-')[0]
  const isSettings = message.url!.includes('setting')
  if (isAsked) {
    asked++
    events.shift()?.()
  }
  const fails = isAsked && isDown[isSettings ? 'settings' : 'members']
  // A 403 moves `holderOf` on to the next service, whereas a 401 would mean that the sign-in
  // itself is refused.
  response.writeHead(fails ? 403 : 200, {
    'access-control-allow-origin': '*',
    'access-control-allow-headers': '*',
  })
  if (fails) return response.end('{"errorCode":30}')
  response.end(JSON.stringify(isSettings ? { currentUser: holder ? { id: holder } : null } : { id: holder }))
})

const global = { currentUser: { id: 'lin' } }
const login = { authorization: '', isLogin: true }
const reload = vi.fn()
beforeAll(async () => {
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  window._domain_ = `http://127.0.0.1:${(server.address() as AddressInfo).port}/app/share`
  vi.spyOn(location, 'reload').mockImplementation(reload)
  setVm({
    $store: { state: { login, system: { iosStore: false } }, getters: {} },
    $router: { currentRoute: { value: { name: 'home' } } },
    global,
    $emit: () => {},
    getLoginRecord: () => void (login.authorization = signInCookie()!),
  } as never)
})
afterAll(() => server.close())
beforeEach(() => {
  turn++
  asked = 0
  events = []
  Object.assign(isDown, { settings: false, members: false })
  reload.mockClear()
  cookie('lin-1')
  login.authorization = textOf('lin-1')
  global.currentUser.id = 'lin'
})

test('what is sent with the page’s own sign-in leaves in the same task', () => {
  const sent = vi.fn(async () => 'done')
  void inOwnName(sent)
  void forSameMember(sent)
  // Nothing is awaited before this line, so both calls must have run synchronously.
  expect(sent).toHaveBeenCalledTimes(2)
  expect(asked).toBe(0)
})

/** What the cookie becomes before something is sent, and during each question. */
const renewals: [what: string, before: () => unknown, during: (() => unknown)[], signIn: string][] = [
  ['once', () => cookie('lin-2'), [], 'lin-2'],
  ['while that is looked into', () => cookie('lin-2'), [() => cookie('lin-3')], 'lin-3'],
  [
    'by each answer',
    () => cookie('lin-2'),
    [3, 4, 5, 6].map(number => () => cookie(`lin-${number}`)),
    'lin-1',
  ],
  ['while the settings are out of order', () => (isDown.settings = Boolean(cookie('lin-2'))), [], 'lin-2'],
]
// If each answer finds a newer cookie, the second round is the last: the cookie goes from 2 to 3
// to 4, and 4 is noted as the member's own. As it wasn't the one asked about, the page's record
// stays at `lin-1`.
test.each(renewals)(
  'what a member sends whose sign-in is renewed %s goes out',
  async (_, before, during, signIn) => {
    events = during
    before()
    // The read starts the question and goes out at once, but its answer is held back until the
    // owner is known. The write joins the same question and waits before it is sent.
    const read = forSameMember(async () => 'read')
    expect(await inOwnName(async () => 'written')).toBe('written')
    expect(await read).toBe('read')
    expect(login.authorization).toBe(textOf(signIn))
    expect(reload).not.toHaveBeenCalled()
    // It is known by now, so that the next one does not wait.
    const sent = vi.fn(async () => 'done')
    void inOwnName(sent)
    expect(sent).toHaveBeenCalled()
  },
)

test('while nobody says whose the cookie is, nothing goes out or counts as refused, and the next try asks again', async () => {
  Object.assign(isDown, { settings: true, members: true })
  cookie('lin-2')
  const sent = vi.fn(async () => 'done')
  // With both services down the question fails, which also clears it, so the later call starts a
  // new one.
  await expect(inOwnName(sent)).rejects.toSatisfy(failure => !isRefusal(failure))
  expect(sent).not.toHaveBeenCalled()
  isDown.settings = false
  expect(await inOwnName(sent)).toBe('done')
})

test('nothing goes out in the name of somebody who comes in while the member’s own sign-in is looked into', async () => {
  const sent = vi.fn(async () => 'done')
  // The first answer still names `lin`, but the cookie has changed by then. The second round finds
  // `chen`, and the page reloads.
  events = [() => cookie('chen-1')]
  cookie('lin-2')
  void inOwnName(sent)
  await vi.waitFor(() => expect(reload).toHaveBeenCalled())
  // Pages send what is left once they are hidden, which browsers tell after the page has gone.
  document.addEventListener('visibilitychange', sent)
  dispatchEvent(new Event('pagehide'))
  // `sent` listens directly on the document, so it stays uncalled only if the event is stopped on
  // its way there.
  document.dispatchEvent(new Event('visibilitychange', { bubbles: true }))
  expect(sent).not.toHaveBeenCalled()
})

test('who signs in here waits for no question about the member before', async () => {
  // While `lin-2` is being asked about, the page itself becomes `chen`, whose cookie is then
  // renewed. The new own sign-in starts a fresh set and drops the running question, so `sent`
  // waits only for its own. The old question then finds a different set and rejects the old write
  // as unwanted.
  events = [
    () => {
      cookie('chen-1')
      login.authorization = textOf('chen-1')
      global.currentUser.id = 'chen'
      cookie('chen-2')
      void inOwnName(sent)
    },
  ]
  const sent = vi.fn(async () => 'done')
  cookie('lin-2')
  await expect(inOwnName(async () => 'old')).rejects.toBe(unwanted)
  await vi.waitFor(() => expect(sent).toHaveBeenCalled())
  expect(reload).not.toHaveBeenCalled()
})
