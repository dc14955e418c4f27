import { keepInTab, readInTab } from '../device/keepCopy'
import { runningRelease, servedRelease, startAnew } from './appUpdate'

const losses = new WeakSet<Error>()
/** What has got lost, by the text of its loader: that names the files in every browser, which errors do not. */
const lost = new Set<string>()
/** For which releases and files the client has started anew in this tab. */
const triedKey = 'started_anew_for'
let isStartingAnew = false

/**
 * Where the server is there and code is not, a newer release has taken its place, or the browser is one of those that ask
 * for a file only once. A new start helps with both; where it has not, it isn't tried again.
 */
async function startAnewFor(code: string) {
  const isLostAgain = lost.has(code)
  const served = await servedRelease().catch(() => undefined)
  lost.add(code)
  const reason = served === runningRelease ? isLostAgain && code : served
  const tried = readInTab(triedKey) ?? ''
  if (!reason || tried.includes(reason)) return
  keepInTab(triedKey, [tried, reason, ...lost].join('\n'))
  isStartingAnew = true
  startAnew()
}

/** Loads code that somebody asked for. A single loss on the way is not worth a word, nor is one that a new start mends. */
export async function loadCode<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load().catch(load)
  } catch (error) {
    await startAnewFor(String(load))
    if (isStartingAnew) return new Promise(() => undefined)
    if (error instanceof Error) losses.add(error)
    throw error
  }
}
/** It failed because code did not come, which says nothing of what was to be done with it. */
export const isLostCode = (failure: unknown) => losses.has(failure as Error)
