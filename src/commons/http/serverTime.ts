import { promiseTimeout } from '@vueuse/shared'
import { shallowRef } from 'vue'
import { systemAPI } from '@/api/system'
import { oneAtATime, within } from '../utils/calls'
import { read } from './client'

/** How far apart the device's two clocks are: one may be set, the other stands while it sleeps. */
const gap = () => Date.now() - performance.now()
let lastGap = gap()

/** What the server said last, and the device's clocks then. */
interface Answer {
  time: number
  steady: number
  gap: number
}
const last = shallowRef<Answer>()

/** The device's clocks are as far apart as ever, but for so many milliseconds. */
const tolerance = 1000
const retryEvery = 5000

async function ask() {
  const time = Number(await read(systemAPI.serviceTime))
  if (!(time > 0)) throw new Error(`No time: ${time}`)
  lastGap = gap()
  last.value = { time, steady: performance.now(), gap: lastGap }
}

/** Nobody waits for it. A server that does not answer is left alone for a moment. */
const askAgain = oneAtATime(() => ask().catch(() => promiseTimeout(retryEvery)))

const goneOn = () =>
  Math.round(last.value ? last.value.time + performance.now() - last.value.steady : Date.now())

/** What the clocks went apart while nobody looked is sleep, most likely: it counts until the server is asked again. */
document.addEventListener('visibilitychange', () => {
  const slept = Math.max(0, gap() - lastGap)
  lastGap = gap()
  if (!document.hidden && last.value) last.value = { ...last.value, time: last.value.time + slept }
})

/**
 * Whether `serverNow()` is the server's time: it has told it, and since then the device's clock was not set, nor did the
 * device sleep. What cannot be undone waits for that.
 */
export const isTimeSure = () => Boolean(last.value) && Math.abs(gap() - last.value!.gap) < tolerance

/**
 * The server's time in milliseconds, as it goes on from the last answer; before the first one it is the device's. It asks
 * anew by itself where it is not sure, and what a page shows by it follows the answer.
 */
export function serverNow() {
  if (!isTimeSure()) void askAgain()
  return goneOn()
}

/** The same, asked for first. It never fails: a server that does not answer holds up nobody for long. */
export async function serverTime() {
  const asked = ask().catch(failure => console.log('time:', failure))
  await within(asked, isTimeSure() ? 1000 : 5000)
  return goneOn()
}
