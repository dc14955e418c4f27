import { onActivated, onBeforeMount, reactive } from 'vue'
import { forbiddenKeyApi, type Muting } from '@/commons/member/muting'

/**
 * Whether the company keeps members from writing in the community, and whether they still read what others answered.
 * Reading posts, liking and closing go on.
 */
export const muting = reactive({ isForbidden: false, showsHistory: true })

let asking: Promise<void> | undefined
/** Whoever wants to know while the company is being asked waits for the same answer. */
export const refreshMuting = () => (asking ??= askCompany().finally(() => (asking = undefined)))

async function askCompany() {
  const nothing: Muting = { showHistory: true }
  const { estoppelBool = false, showHistory } = await forbiddenKeyApi(7).catch(() => nothing)
  Object.assign(muting, { isForbidden: estoppelBool, showsHistory: showHistory })
}

/** Asks anew whenever the page is shown. */
export function useMuting() {
  onBeforeMount(refreshMuting)
  onActivated(refreshMuting)
  return muting
}
