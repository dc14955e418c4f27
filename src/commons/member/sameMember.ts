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
 * A page belongs to the member who opened it, but its requests carry the browser's cookie, and another tab may have
 * signed in somebody else. So each request first compares the cookie with the page's own sign-in. If they differ, the
 * platform is asked whose the cookie is.
 */

/** The cookies that are known to belong to the current member; a new sign-in starts with its own. */
let signIns = new Set<string>()
/** Runs while the owner of the cookie is not known. */
let question: Promise<void> | undefined

function ownSignIns() {
  const current = ownSignIn() ?? ''
  if (!signIns.has(current)) {
    signIns = new Set([current])
    question = undefined
  }
  return signIns
}

/** Whether the cookie is not known to be the current member's. A missing cookie is harmless: such requests are anonymous. */
export function isReplaced() {
  const cookie = signInCookie()
  return cookie !== undefined && !ownSignIns().has(cookie)
}

/** Services that return the owner of a sign-in. The second one is asked if the first fails. */
const witnesses: [path: string, idOf: (reply: any) => unknown][] = [
  [homeAPI.homeFirst_URL, ({ currentUser }) => currentUser?.id],
  [profileAPI.selfMessage, ({ id }) => id],
]
/** Timeout for each, in milliseconds. */
const patience = 10_000

/**
 * The id of the cookie's owner: empty if there is none, `undefined` if the cookie is refused. Never answered from a
 * cache.
 */
async function holderOf(cookie = ''): Promise<string | undefined> {
  for (const [path, idOf] of witnesses) {
    // Prevents a cached response.
    const address = withQuery(serviceAddress(path), { _: Date.now() })
    const headers = tokenHeader(address, cookie)
    const { status, statusText, body } = await exchange({ address, headers, timeout: patience })
    const reply = toResponse(status, statusText, parseReply(body))
    if (status === 401) return undefined
    if (reply.ok && isRecord(reply.body)) return String(idOf(reply.body) ?? '')
  }
  // Like a lost network: the waiting requests were not refused, but never sent.
  throw toResponse(0, 'Nobody says whose the sign-in is', undefined)
}

/** Reloads the client for the member who is signed in now. */
export function beginAnew() {
  // Registered last, so that it runs after the pages' own listeners: drafts are then kept for their author, not only in
  // this tab.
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
    // Somebody may have signed in meanwhile, so ask again, but only once: the cookie may also change because each
    // response renews it.
    if (now !== cookie && !isLast) continue
    if (now) own.add(now)
    if (isRefused) {
      // The cookie was the member's own, and has expired.
      void rootVm.$store.dispatch('signInExpired')
      throw unwanted
    }
    if (now === cookie) rootVm.getLoginRecord()
    return
  }
}

function ask() {
  // During a sign-in or sign-out there is no member to compare with.
  if (!memberId() || isLedAway(rootVm.$router.currentRoute.value)) return undefined
  if (!question) {
    const end = () => void (question = undefined)
    question = findOut()
    question.then(end, end)
  }
  return question
}

/** Checks the cookie if its owner is not known. Rejects if the platform doesn't answer. */
const look = () => (isReplaced() ? ask() : undefined)

/** Restores the sign-in record, unless another member has signed in. */
export function lookAgain() {
  if (isReplaced() && memberId()) void look()
  else rootVm.getLoginRecord()
}

/** Checks early, so that requests have to wait less. */
export function watchOtherPages() {
  addEventListener('storage', ({ key, newValue }) => {
    // The `storage` event may arrive before the cookie itself has changed.
    if (key === 'save_cookie' && !ownSignIns().has(newValue?.replace(/^authorization=/, '') ?? '')) void ask()
  })
  addEventListener('pageshow', look)
  document.addEventListener('visibilitychange', look)
  // Somebody else may have signed in before this page knew its member.
  watch(memberId, look)
}

/**
 * For reads: returns the response only if the same member, or the same visitor, is still there. Otherwise it is dropped.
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

/** For writes: sent only in the current member's name. Waits if the owner of the cookie is not known. */
export async function inOwnName<T>(write: () => Promise<T>): Promise<T> {
  const doubt = look()
  if (doubt) await doubt
  try {
    return await write()
  } finally {
    void look()
  }
}
