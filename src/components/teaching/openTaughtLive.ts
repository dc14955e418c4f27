import { toast } from '@/commons/feedback/toast'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

/** Such a live can only be begun on a computer. */
const onComputer = 2

/** Opens a live for those who give it, or whose class it belongs to. */
export async function openTaughtLive(live: { businessId: string; liveType?: number; newliveType?: number }) {
  if (live.liveType === onComputer) return void toast(t('lkh.102390'))
  const { commit, dispatch } = rootVm.$store
  commit('SET_NEED_MOBILE_PUBLISH', true)
  // What went wrong has been told.
  await dispatch('goGenseeInspect', {
    id: live.businessId,
    vm: rootVm,
    newliveType: live.newliveType,
  }).catch(() => undefined)
}
