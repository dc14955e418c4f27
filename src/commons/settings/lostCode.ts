import { promiseTimeout } from '@vueuse/shared'
import { checkOnlineUpdate } from './appUpdate'

/** Those whose code did not come when they last asked for it. */
const missing = new Set<unknown>()
let isGone = false
const losses = new WeakSet<Error>()

/**
 * Earlier web views ask for each file of code once, however that ends: what does not come although the server is there
 * comes only when the client starts anew.
 */
export const isCodeGone = () => isGone

export const isServerThere = () =>
  Promise.race([
    checkOnlineUpdate().then(
      () => true,
      () => false,
    ),
    promiseTimeout(3000).then(() => false),
  ])

/** The code did not come that somebody asked for. The next one who wants it asks again. */
export async function missCode(wanted: unknown) {
  const isMissedAgain = missing.has(wanted)
  missing.add(wanted)
  if (isMissedAgain && (await isServerThere())) isGone = true
}
export const haveCode = (wanted: unknown) => void missing.delete(wanted)

/** Loads code that somebody asked for. A single loss on the way is not worth a word. */
export async function loadCode<T>(load: () => Promise<T>): Promise<T> {
  try {
    const code = await load().catch(load)
    haveCode(load)
    return code
  } catch (error) {
    void missCode(load)
    if (error instanceof Error) losses.add(error)
    throw error
  }
}
/** It failed because code did not come, which says nothing of what was to be done with it. */
export const isLostCode = (failure: unknown) => losses.has(failure as Error)
