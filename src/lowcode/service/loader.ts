import { rootVm } from '@/commons/rootView'
import { lkhPaaS } from '../window'

/** The loader that covers the page. */
export const showLoading = () => rootVm.$store.commit('MASK')
export const hideLoading = () => rootVm.$store.commit('UNMASK')
Object.assign(lkhPaaS(), { showLoading, hideLoading })

/** Keeps it up while something is on its way, where the configuration asks for it. */
export async function whileShown<T>(isShown: boolean | undefined, work: () => Promise<T>): Promise<T> {
  if (isShown) showLoading()
  try {
    return await work()
  } finally {
    if (isShown) hideLoading()
  }
}
