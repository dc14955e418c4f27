import type { ExpertCenterItem } from '@/api/askBar'
import { onScopeDispose } from 'vue'
import { attempt } from '@/commons/feedback/busy'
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

/** A link leads to a post: of an answer's question the centre tells the title alone. */
async function withQuestion(item: ExpertCenterItem): Promise<ExpertCenterItem> {
  if (item.subjectType === 1) return item
  const { questionId: id } = await rootVm.$store.dispatch('getReplyDatas', { id: item.id })
  return { ...item, question: { title: item.title ?? '', ...item.question, id } }
}

/** Opens the sheet for the items of an expert's centre, as long as the page is shown. */
export function useExpertShares() {
  const isActive = useIsActive()
  async function share(item: ExpertCenterItem) {
    if (!isActive.value) return
    await attempt(async () =>
      openSocialComp({
        params: { ...(await withQuestion(item)), expertManage: true },
        isForbidden: muting.isForbidden,
        myDiscuss: item.subjectType === 2,
      }),
    )
  }
  rootVm.$on('EXPREATSHARE', share)
  onScopeDispose(() => rootVm.$off('EXPREATSHARE', share))
}
