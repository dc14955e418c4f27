import { rootVm } from './rootView'

/** The shared loader is up. */
export const isBusy = () => rootVm.loaded || rootVm.$store.state.masks > 0

/** Keeps the shared loader up while something is on its way. It covers the page, so nothing is sent twice. */
export async function whileBusy<T>(work: () => Promise<T>): Promise<T> {
  rootVm.$store.commit('MASK')
  try {
    return await work()
  } finally {
    rootVm.$store.commit('UNMASK')
  }
}
