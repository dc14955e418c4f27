import { thisPage } from '@/commons/feedback/thisPage'
import { rootVm } from '@/commons/rootView'
import { lkhPaaS } from '../window'

/** The loader that covers the page. */
export const showLoading = () => rootVm.$store.commit('MASK')
export const hideLoading = () => rootVm.$store.commit('UNMASK')
Object.assign(lkhPaaS(), { showLoading, hideLoading })

/** Shows the loader during `work`, if `isShown`. It disappears as soon as the member leaves the page. */
export async function whileShown<T>(
  isShown: boolean | undefined,
  work: () => Promise<T>,
  here = thisPage(),
): Promise<T> {
  if (!isShown || !here.isOpen()) return work()
  let isUp = true
  function lower() {
    if (isUp) hideLoading()
    isUp = false
  }
  showLoading()
  const forget = rootVm.$router.afterEach(() => void (here.isOpen() || lower()))
  try {
    return await work()
  } finally {
    forget()
    lower()
  }
}
