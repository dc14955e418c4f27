import { promiseTimeout, useDebounceFn, useThrottleFn } from '@vueuse/shared'

type Call = (...args: never[]) => unknown

/** Runs `fn` once, with the last arguments, when the calls have paused for `wait` milliseconds. */
export const debounce = <T extends Call>(fn: T, wait: number) =>
  useDebounceFn(fn as never, wait) as unknown as T

/** Runs `fn` at once and then at most once per `wait` milliseconds; the last call is never lost. */
export const throttle = <T extends Call>(fn: T, wait: number) =>
  useThrottleFn(fn as never, wait, true) as unknown as T

/**
 * Runs `fn` for the first of several quick calls and ignores the rest; each of them restarts the `wait`. If `visit()` has
 * changed since, the call counts as a new first one.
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

/** The promise with a timeout: resolves to `undefined` after `ms` milliseconds. */
export const within = <T>(promise: Promise<T>, ms = 1000): Promise<T | void> =>
  Promise.race([promise, promiseTimeout(ms)])

/**
 * For additional data of a page, such as a price or a count. The page waits for it for a second at most, and opens
 * without it; `use` is called when it arrives. Don't use it for what decides which page a member gets or what they may
 * see: see `lastKnown`.
 *
 *     const course = reactive(await read(path))
 *     await sideAnswer(priceOf(course.id), price => (course.price = price))
 */
export const sideAnswer = <T>(answer: Promise<T>, use?: (answer: T) => unknown): Promise<unknown> =>
  within(answer.then(use).catch(failure => console.log('side answer:', failure)))

/** Ignores calls while `fn` is still running, such as a second tap on a button. */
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

/** The same for each `key`, such as the entries of a menu. */
export function oneAtATimeEach<K, A extends unknown[]>(fn: (key: K, ...args: A) => Promise<unknown>) {
  const underWay = new Set<K>()
  return async (key: K, ...args: A) => {
    if (underWay.has(key)) return
    underWay.add(key)
    await fn(key, ...args).finally(() => underWay.delete(key))
  }
}

/**
 * Against race conditions: only the response to the latest request is used.
 *
 *     const turns = newestOnly()
 *     async function search(words: string) {
 *       const isNewest = turns.begin()
 *       const found = await read(path, { words })
 *       if (isNewest()) results.value = found
 *     }
 *
 * To ignore a running request, call `begin()` without a new one.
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
