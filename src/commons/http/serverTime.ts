import { promiseTimeout } from '@vueuse/shared'
import { shallowRef } from 'vue'
import { systemAPI } from '@/api/system'
import { oneAtATime, within } from '../utils/calls'
import { read } from './client'

/** What the server said last, and the device's two clocks then: `date` may be set, `steady` stands while it sleeps. */
interface Answer {
  time: number
  date: number
  steady: number
}
const last = shallowRef<Answer>()

/** The device's clocks are as far apart as ever, but for so many milliseconds. */
const tolerance = 1000
const retryEvery = 5000

async function ask() {
  const time = Number(await read(systemAPI.serviceTime))
  if (!(time > 0)) throw new Error(`No time: ${time}`)
  last.value = { time, date: Date.now(), steady: performance.now() }
}

/** Nobody waits for it. A server that does not answer is left alone for a moment. */
const askAgain = oneAtATime(() => ask().catch(() => promiseTimeout(retryEvery)))

const passed = ({ steady }: Answer) => performance.now() - steady
const goneOn = () => Math.round(last.value ? last.value.time + passed(last.value) : Date.now())

/**
 * Whether `serverNow()` is the server's time: it has told it, and since then the device's clock was not set, nor did the
 * device sleep. What cannot be undone waits for that.
 */
export const isTimeSure = () =>
  Boolean(last.value) && Math.abs(Date.now() - last.value!.date - passed(last.value!)) < tolerance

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
