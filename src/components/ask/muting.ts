import { onActivated, onBeforeMount, reactive } from 'vue'
import { forbiddenKeyApi } from '@/commons/member/muting'
import { sideAnswer } from '@/commons/utils/calls'

/**
 * Whether the company keeps members from writing in the community, and whether they still read what others answered.
 * Reading posts, liking and closing go on. Until the company has answered, or takes longer than a second, nothing shows
 * that it may hide.
 */
export const muting = reactive({ isForbidden: false, showsHistory: undefined as boolean | undefined })

let asking: Promise<void> | undefined
/** Whoever wants to know while the company is being asked waits for the same answer. */
export const refreshMuting = () => (asking ??= askCompany().finally(() => (asking = undefined)))

async function askCompany() {
  await sideAnswer(forbiddenKeyApi(7), ({ estoppelBool = false, showHistory }) =>
    Object.assign(muting, { isForbidden: estoppelBool, showsHistory: showHistory }),
  )
  muting.showsHistory ??= true
}

/** Asks anew whenever the page is shown. */
export function useMuting() {
  onBeforeMount(refreshMuting)
  onActivated(refreshMuting)
  return muting
}
