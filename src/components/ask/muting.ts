import { onActivated, onBeforeMount, reactive } from 'vue'
import { forbiddenKeyApi } from '@/commons/member/muting'
import { sideAnswer } from '@/commons/utils/calls'

/**
 * Whether the company has muted the community for its members, and whether earlier answers stay visible. Members can
 * still read posts, like and close them. Until the company's setting has loaded, or a second has passed, whatever it may
 * hide is hidden.
 */
export const muting = reactive({ isForbidden: false, showsHistory: undefined as boolean | undefined })

let asking: Promise<void> | undefined
/** Callers that ask at the same time share one request. */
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
