import type { SuperviseReply } from '@/api/supervise'
import { whileBusy } from '@/commons/feedback/busy'
import { tell } from '@/commons/feedback/dialogs'
import { thisPage } from '@/commons/feedback/thisPage'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { superviseDevice } from '@/store/study/supervision'

/** Titles and texts of the refusals that the client has words for. */
const refusals: Record<string, [title: string, message: string]> = {
  1: ['lkh.client.study.nameCheckTitle', 'lkh.client.study.nameCheckFailed'],
  2: ['lkh.client.study.hoursTitle', 'lkh.client.study.hoursUsedUp'],
}

/**
 * The gate of a supervised subject, for its page: true when the member may study it. Otherwise they are told why, and the
 * page before comes back.
 */
export async function handleSuperviseSubject(subjectId: string): Promise<boolean> {
  const here = thisPage()
  try {
    await whileBusy(() =>
      rootVm.$store.dispatch('getSuperviseSubjectConfig', { subjectId, deviceType: superviseDevice() }),
    )
    return true
  } catch (failure) {
    if (!here.isOpen()) return false
    const { returnCode = '', returnMsg = '' } = failure as Partial<SuperviseReply>
    const [title, message] = refusals[returnCode]?.map(key => t(key)) ?? [t('lkh.105111'), returnMsg]
    await tell({ title, message: message || t('lkh.client.study.supervisionLost'), confirm: t('lkh.105140') })
    here.back()
    return false
  }
}
