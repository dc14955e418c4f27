import { useDebounceFn, useThrottleFn } from '@vueuse/core'

type Call = (...args: never[]) => unknown

/** Runs `fn` once, with the last arguments, when the calls have paused for `wait` milliseconds. */
export const debounce = <T extends Call>(fn: T, wait: number) =>
  useDebounceFn(fn as never, wait) as unknown as T

/** Runs `fn` at once and then at most once per `wait` milliseconds; the last call is never lost. */
export const throttle = <T extends Call>(fn: T, wait: number) =>
  useThrottleFn(fn as never, wait, true) as unknown as T
