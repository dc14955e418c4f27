import { fromJson } from '../device/fromJson'
import { keepInTab, readInTab } from '../device/keepCopy'
import { runningRelease, servedRelease } from './appUpdate'
import { startAnew } from './startAnew'

const losses = new WeakSet<Error>()
/**
 * Code that failed to load, by the source text of its import function: unlike the error, that names the file in every
 * browser. The value is what a reload would help with: a newer release, or a file that this browser does not request
 * again.
 */
const lost = new Map<string, string | undefined>()
/** Session storage: when the client was reloaded, for each reason. */
const triedKey = 'started_anew_for'
/** After this time, another reload may help: by then all servers have the same release. */
const aWhile = 60_000

async function noteLoss(code: string) {
  const isLostAgain = lost.has(code)
  lost.set(code, lost.get(code))
  const served = await servedRelease().catch(() => undefined)
  lost.set(code, served === runningRelease ? (isLostAgain ? code : undefined) : served)
}

/** Reloads the client if that makes the missing code available. Only used when a page opens, never for a part of it. */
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

/** Loads the code of a page or of an action. The member sees no error if a second try or a reload helps. */
export const loadCode = <T>(load: () => Promise<T>) => ask(load, false)
/** Loads the code of a part of a page. If it fails, that part offers a retry. */
export const loadPart = <T>(load: () => Promise<T>) => ask(load, true)

/** Whether the error is only about missing code, and not about the action itself. */
export const isLostCode = (failure: unknown) => losses.has(failure as Error)
