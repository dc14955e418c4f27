import { shallowReactive, shallowRef } from 'vue'
import { showFailure } from './failure'
import { rootVm } from '../rootView'

/** Whether the shared loader is shown. */
export const isBusy = () => rootVm.loaded || rootVm.$store.state.masks > 0

/** Whether a dialog is open. The work behind it may wait for its answer, so the loader must not cover it. */
export const isAsking = shallowRef(false)

const words = shallowReactive<string[]>([])
/** The text of the shared loader, if the current work has one. */
export const busyWord = () => words.at(-1)

/** Shows the shared loader until `work` has finished. It covers the page, so a second tap sends nothing. */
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
 * The same for a save or another request. After an error it shows the message and returns false: `if (await attempt(() =>
 * dispatch('logOff'))) here.back()`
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
