import type { ExpertCenterItem } from '@/api/askBar'
import { onScopeDispose } from 'vue'
import { rootVm } from '@/commons/rootView'
import { useIsActive } from '@/commons/utils/useIsActive'
import { muting } from './muting'
import { openSocialComp } from './openSocialComp'

declare module '@/commons/rootView' {
  interface AppEvents {
    /** An item of an expert's centre is to be shared or reported. Spelt so: blocks that companies configure raise it. */
    EXPREATSHARE: ExpertCenterItem
  }
}

/** Opens the sheet for the items of an expert's centre, as long as the page is shown. */
export function useExpertShares() {
  const isActive = useIsActive()
  function share(item: ExpertCenterItem) {
    if (!isActive.value) return
    openSocialComp({
      params: { ...item, expertManage: true },
      isForbidden: muting.isForbidden,
      myDiscuss: item.subjectType === 2,
    })
  }
  rootVm.$on('EXPREATSHARE', share)
  onScopeDispose(() => rootVm.$off('EXPREATSHARE', share))
}
