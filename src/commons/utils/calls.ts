import { promiseTimeout, useDebounceFn, useThrottleFn } from '@vueuse/shared'

type Call = (...args: never[]) => unknown

/** Runs `fn` once, with the last arguments, when the calls have paused for `wait` milliseconds. */
export const debounce = <T extends Call>(fn: T, wait: number) =>
  useDebounceFn(fn as never, wait) as unknown as T

/** Runs `fn` at once and then at most once per `wait` milliseconds; the last call is never lost. */
export const throttle = <T extends Call>(fn: T, wait: number) =>
  useThrottleFn(fn as never, wait, true) as unknown as T

/**
 * Runs `fn` for the first call of a burst. The others are dropped, and each of them makes the burst last longer. It ends
 * where `visit` changes: who has left the page in between means another tap.
 */
export function firstOfBurst<A extends unknown[]>(
  fn: (...args: A) => unknown,
  wait: number,
  visit: () => unknown = () => undefined,
) {
  let last = { at: -Infinity, visit: visit() }
  return (...args: A) => {
    const now = { at: Date.now(), visit: visit() }
    const isFirst = now.at - last.at >= wait || now.visit !== last.visit
    last = now
    if (isFirst) fn(...args)
  }
}

/** What the promise brings, or nothing once it has taken `ms` milliseconds: what is still to come holds up nobody. */
export const within = <T>(promise: Promise<T>, ms = 1000): Promise<T | void> =>
  Promise.race([promise, promiseTimeout(ms)])

/**
 * What a page shows beside its own record, such as a price or a count. The page waits a second at most, and stands
 * without it; `use` gets the answer whenever it is there. What a store action answers needs none. What decides where a member
 * is led or what they may see is no side answer: see `lastKnown`.
 *
 *     const course = reactive(await read(path))
 *     await sideAnswer(priceOf(course.id), price => (course.price = price))
 */
export const sideAnswer = <T>(answer: Promise<T>, use?: (answer: T) => unknown): Promise<unknown> =>
  within(answer.then(use).catch(failure => console.log('side answer:', failure)))

/** Runs `fn` unless its last run is still under way: a second tap on a button does nothing. */
export function oneAtATime<A extends unknown[], R>(fn: (...args: A) => Promise<R>) {
  let isRunning = false
  return async (...args: A): Promise<R | undefined> => {
    if (isRunning) return undefined
    isRunning = true
    try {
      return await fn(...args)
    } finally {
      isRunning = false
    }
  }
}

/** The same for each of several things, such as the entries of a menu. */
export function oneAtATimeEach<K, A extends unknown[]>(fn: (key: K, ...args: A) => Promise<unknown>) {
  const underWay = new Set<K>()
  return async (key: K, ...args: A) => {
    if (underWay.has(key)) return
    underWay.add(key)
    await fn(key, ...args).finally(() => underWay.delete(key))
  }
}

/**
 * Of questions that overtake one another, only the newest one's answer counts:
 *
 *     const turns = newestOnly()
 *     async function search(words: string) {
 *       const isNewest = turns.begin()
 *       const found = await read(path, { words })
 *       if (isNewest()) results.value = found
 *     }
 *
 * Whoever no longer wants an answer begins a turn without a question.
 */
export function newestOnly() {
  let newest = 0
  return {
    begin() {
      const turn = ++newest
      return () => turn === newest
    },
  }
}
