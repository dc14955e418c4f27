import { onActivated, onBeforeMount, reactive } from 'vue'
import { forbiddenKeyApi } from '@/commons/member/muting'

/** Whether the company keeps members from writing in the community. Reading, liking and closing go on. */
export const muting = reactive({ isForbidden: false })

export async function refreshMuting() {
  const { estoppelBool = false } = await forbiddenKeyApi(7).catch(() => ({ estoppelBool: false }))
  muting.isForbidden = estoppelBool
}

/** Asks anew whenever the page is shown. */
export function useMuting() {
  onBeforeMount(refreshMuting)
  onActivated(refreshMuting)
  return muting
}
