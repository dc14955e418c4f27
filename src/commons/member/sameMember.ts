import { watch } from 'vue'
import { homeAPI } from '@/api/home'
import { profileAPI } from '@/api/profile'
import { serviceAddress } from '../addresses/addresses'
import { dropPageStorage } from '../device/pageStorage'
import { tokenHeader } from '../http/client'
import { exchange, withQuery } from '../http/exchange'
import { parseReply } from '../http/parseJson'
import { toResponse, unwanted } from '../http/response'
import { rootVm } from '../rootView'
import { startAnew } from '../settings/startAnew'
import { isRecord } from '../utils/isRecord'
import { isLedAway, memberId, ownSignIn } from './signedIn'
import { signInCookie } from './signInCookie'

/*
 * A page acts for the member whom it was opened for. What it sends carries the browser's cookie, though, and that is of
 * whoever has signed in last, in any tab. So each request compares it with the page's own sign-in; whose another one is,
 * the platform says.
 */

/** Those of the member who is in. Whoever signs in here begins with one of their own. */
let signIns = new Set<string>()
/** Under way while it is not known whose the cookie is. */
let question: Promise<void> | undefined

function ownSignIns() {
  const current = ownSignIn() ?? ''
  if (!signIns.has(current)) {
    signIns = new Set([current])
    question = undefined
  }
  return signIns
}

/** Whether the cookie is of a sign-in that is not known to be the member's. Without one, nobody's name is used. */
export function isReplaced() {
  const cookie = signInCookie()
  return cookie !== undefined && !ownSignIns().has(cookie)
}

/** The services that know whose a sign-in is, as one may be out of order. */
const witnesses: [path: string, idOf: (reply: any) => unknown][] = [
  [homeAPI.homeFirst_URL, ({ currentUser }) => currentUser?.id],
  [profileAPI.selfMessage, ({ id }) => id],
]
/** Milliseconds for each. */
const patience = 10_000

/**
 * The id of the member whose the cookie is; empty for nobody, nothing where it is refused. No answer that was asked for
 * earlier serves.
 */
async function holderOf(cookie = ''): Promise<string | undefined> {
  for (const [path, idOf] of witnesses) {
    // The time only keeps browsers from answering by themselves.
    const address = withQuery(serviceAddress(path), { _: Date.now() })
    const headers = tokenHeader(address, cookie)
    const { status, statusText, body } = await exchange({ address, headers, timeout: patience })
    const reply = toResponse(status, statusText, parseReply(body))
    if (status === 401) return undefined
    if (reply.ok && isRecord(reply.body)) return String(idOf(reply.body) ?? '')
  }
  // What waits for it was not refused: it never went out, as on a lost line.
  throw toResponse(0, 'Nobody says whose the sign-in is', undefined)
}

/** Loads the page for whoever is signed in by now. */
export function beginAnew() {
  // The last to hear of it: what is filled in waits for its writer wherever they come back, not for this tab alone.
  addEventListener('pagehide', () => {
    rootVm.$emit('signInExpired')
    rootVm.$emit('signedOut')
    dropPageStorage()
  })
  return startAnew()
}

async function findOut() {
  const own = ownSignIns()
  for (const isLast of [false, true]) {
    const cookie = signInCookie()
    const holder = await holderOf(cookie)
    if (own !== ownSignIns()) throw unwanted
    const isRefused = holder === undefined && cookie !== undefined
    if (holder !== memberId() && !isRefused) return beginAnew()
    const now = signInCookie()
    // Somebody may have signed in meanwhile. If it changes each time, it is the answers that renew it.
    if (now !== cookie && !isLast) continue
    if (now) own.add(now)
    if (isRefused) {
      // The member's own has ended with it.
      void rootVm.$store.dispatch('signInExpired')
      throw unwanted
    }
    if (now === cookie) rootVm.getLoginRecord()
    return
  }
}

function ask() {
  // Who is on the way in or out is nobody yet.
  if (!memberId() || isLedAway(rootVm.$router.currentRoute.value)) return undefined
  if (!question) {
    const end = () => void (question = undefined)
    question = findOut()
    question.then(end, end)
  }
  return question
}

/** Asks whose the cookie is, if that is not known. It fails like any request if the platform doesn't say. */
const look = () => (isReplaced() ? ask() : undefined)

/** The member goes on with the sign-in, unless it has become another's. */
export function lookAgain() {
  if (isReplaced() && memberId()) void look()
  else rootVm.getLoginRecord()
}

/** The sooner it is known, the less has to wait for it. */
export function watchOtherPages() {
  addEventListener('storage', ({ key, newValue }) => {
    // The cookie itself may be seen here a moment later.
    if (key === 'save_cookie' && !ownSignIns().has(newValue?.replace(/^authorization=/, '') ?? '')) void ask()
  })
  addEventListener('pageshow', look)
  document.addEventListener('visibilitychange', look)
  // Another one may have signed in before it was known for whom the page opens.
  watch(memberId, look)
}

/**
 * An answer belongs to the member who asked, and a visitor's to the visitor: nothing of it reaches whoever uses the client
 * by then.
 */
export async function forSameMember<T>(read: () => Promise<T>): Promise<T> {
  const asker = ownSignIns()
  const doubt = look()
  const [answer] = await Promise.allSettled([read()])
  void look()
  await doubt
  if (asker !== ownSignIns()) throw unwanted
  if (answer.status === 'rejected') throw answer.reason
  return answer.value
}

/** What is written is filed under the member's name, or not at all. It leaves at once if that is sure. */
export async function inOwnName<T>(write: () => Promise<T>): Promise<T> {
  const doubt = look()
  if (doubt) await doubt
  try {
    return await write()
  } finally {
    void look()
  }
}
