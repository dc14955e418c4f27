import { shallowReactive, shallowRef } from 'vue'
import { showFailure } from './failure'
import { rootVm } from '../rootView'

/** The shared loader is up. */
export const isBusy = () => rootVm.loaded || rootVm.$store.state.masks > 0

/** A box waits for its answer. What is on its way behind it may wait for that, too: the loader must not cover it. */
export const isAsking = shallowRef(false)

const words = shallowReactive<string[]>([])
/** What the shared loader says, if the work under way has a word of its own. */
export const busyWord = () => words.at(-1)

/** Keeps the shared loader up while something is on its way. It covers the page, so nothing is sent twice. */
export async function whileBusy<T>(work: () => Promise<T>, word?: string): Promise<T> {
  rootVm.$store.commit('MASK')
  if (word) words.push(word)
  try {
    return await work()
  } finally {
    if (word) words.splice(words.indexOf(word), 1)
    rootVm.$store.commit('UNMASK')
  }
}

/**
 * The same for what a member saves or asks for. A refusal is told, and the page stays as it is:
 * `if (await attempt(() => dispatch('logOff'))) here.back()`
 */
export async function attempt(work: () => Promise<unknown>): Promise<boolean> {
  try {
    await whileBusy(work)
    return true
  } catch (failure) {
    showFailure(failure)
    return false
  }
}
