import { promiseTimeout } from '@vueuse/shared'
import { shallowRef } from 'vue'
import { systemAPI } from '@/api/system'
import { oneAtATime, within } from '../utils/calls'
import { read } from './client'

/**
 * The difference between the device's two clocks. It changes if the member sets the time, or if the device sleeps and the
 * second clock stops.
 */
const gap = () => Date.now() - performance.now()
let lastGap = gap()

/** The server's last response, and the device's clocks at that time. */
interface Answer {
  time: number
  steady: number
  gap: number
}
const last = shallowRef<Answer>()

/** How many milliseconds the difference may change without a reason. */
const tolerance = 1000
const retryEvery = 5000

async function ask() {
  const time = Number(await read(systemAPI.serviceTime))
  if (!(time > 0)) throw new Error(`No time: ${time}`)
  lastGap = gap()
  last.value = { time, steady: performance.now(), gap: lastGap }
}

/** Runs in the background. After an error it waits before the next try. */
const askAgain = oneAtATime(() => ask().catch(() => promiseTimeout(retryEvery)))

const goneOn = () =>
  Math.round(last.value ? last.value.time + performance.now() - last.value.steady : Date.now())

/**
 * If the difference has changed while the client was hidden, the device has probably slept: that time is added until the
 * server has answered again.
 */
document.addEventListener('visibilitychange', () => {
  const slept = Math.max(0, gap() - lastGap)
  lastGap = gap()
  if (!document.hidden && last.value) last.value = { ...last.value, time: last.value.time + slept }
})

/**
 * Whether `serverNow()` is reliable: the server has answered, and since then the device has not slept and its clock was
 * not set. Wait for this before doing anything that cannot be undone.
 */
export const isTimeSure = () => Boolean(last.value) && Math.abs(gap() - last.value!.gap) < tolerance

/**
 * The server's time in milliseconds, counted on from its last response; before the first one, the device's time. It is
 * reactive, and asks the server again if it is not reliable.
 */
export function serverNow() {
  if (!isTimeSure()) void askAgain()
  return goneOn()
}

/** The same, but asks the server first. Never rejects, and has a timeout. */
export async function serverTime() {
  const asked = ask().catch(failure => console.log('time:', failure))
  await within(asked, isTimeSure() ? 1000 : 5000)
  return goneOn()
}
