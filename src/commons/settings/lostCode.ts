import { fromJson } from '../device/fromJson'
import { keepInTab, readInTab } from '../device/keepCopy'
import { runningRelease, servedRelease } from './appUpdate'
import { startAnew } from './startAnew'

const losses = new WeakSet<Error>()
/**
 * What has got lost, by the text of its loader: that names the files in every browser, which errors do not. With it stands
 * what a new start would help with: a newer release, or a file that this browser asks for only once.
 */
const lost = new Map<string, string | undefined>()
/** When the client has started anew in this tab, by what that was to help with. */
const triedKey = 'started_anew_for'
/** After so many milliseconds it may help: by then all servers have the same release. */
const aWhile = 60_000

async function noteLoss(code: string) {
  const isLostAgain = lost.has(code)
  lost.set(code, lost.get(code))
  const served = await servedRelease().catch(() => undefined)
  lost.set(code, served === runningRelease ? (isLostAgain ? code : undefined) : served)
}

/** Starts the client anew where that brings what got lost. Only a page that opens does so, and none of its parts. */
export async function bringLostCode() {
  const tried = fromJson<Record<string, number>>(readInTab(triedKey), {})
  const now = Date.now()
  const helps = [...lost.values()].some(reason => reason && !(now - tried[reason]! < aWhile))
  if (!helps) return
  for (const reason of [...lost].flat()) if (reason) tried[reason] = now
  if (keepInTab(triedKey, JSON.stringify(tried))) await startAnew()
}

async function ask<T>(load: () => Promise<T>, isPart: boolean): Promise<T> {
  const name = String(load)
  try {
    const code = await load().catch(load)
    lost.delete(name)
    return code
  } catch (error) {
    const isNoted = noteLoss(name)
    if (!isPart) await isNoted.then(bringLostCode)
    if (error instanceof Error) losses.add(error)
    throw error
  }
}

/**
 * Loads the code of a page, or of what it does. A single loss on the way is not worth a word, nor is one that a new start
 * mends.
 */
export const loadCode = <T>(load: () => Promise<T>) => ask(load, false)
/** Loads the code of a part of a page, which offers another try. */
export const loadPart = <T>(load: () => Promise<T>) => ask(load, true)

/** It failed because code did not come, which says nothing of what was to be done with it. */
export const isLostCode = (failure: unknown) => losses.has(failure as Error)
