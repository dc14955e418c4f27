import type { RouteLocationNormalized } from 'vue-router'
import type { PracticeSource } from '@/api/practice'
import { whileBusy } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { isRefusal } from '@/commons/keeping/sendOnce'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

/**
 * A practice that is chosen in a list loads before its page opens: who may not take it stays on the list. Without an
 * answer the page opens, and offers to try again.
 */
export async function enterPractice({ params }: RouteLocationNormalized, { meta }: RouteLocationNormalized) {
  if (!meta.isWrite) return true
  const practice = { practiceId: String(params.id), from: params.from as PracticeSource }
  try {
    await whileBusy(() => rootVm.$store.dispatch('openPractice', practice))
    return true
  } catch (failure) {
    if (!isRefusal(failure)) return true
    showFailure(failure, t('lkh.1065789'))
    return false
  }
}
