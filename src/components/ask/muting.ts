import { onActivated, onBeforeMount, reactive } from 'vue'
import { forbiddenKeyApi } from '@/commons/member/muting'

/** Whether the company keeps members from writing in the community. Reading, liking and closing go on. */
export const muting = reactive({ isForbidden: false })

let asking: Promise<void> | undefined
/** Whoever wants to know while the company is being asked waits for the same answer. */
export const refreshMuting = () => (asking ??= askCompany().finally(() => (asking = undefined)))

async function askCompany() {
  const { estoppelBool = false } = await forbiddenKeyApi(7).catch(() => ({ estoppelBool: false }))
  muting.isForbidden = estoppelBool
}

/** Asks anew whenever the page is shown. */
export function useMuting() {
  onBeforeMount(refreshMuting)
  onActivated(refreshMuting)
  return muting
}
