import { whileBusy } from '@/commons/feedback/busy'
import { ask } from '@/commons/feedback/dialogs'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { submitSubscribed } from '@/store/knowledgeOperation/requests'
import { subscribeText } from './prices'

/** Asks for the price of a column and takes it, unless it was paid in this visit. True once the column is open. */
export async function subscribeTo(columnId: string, price?: number): Promise<boolean> {
  const { subscriptions } = rootVm.$store.state.knowledgeOperation
  if (subscriptions[columnId]) return true
  const isSure = await ask({
    title: t('lkh.104565'),
    message: t('lkh.104566'),
    confirm: subscribeText(price),
  })
  if (!isSure) return false
  try {
    await whileBusy(() => submitSubscribed(columnId))
    subscriptions[columnId] = true
    toast(t('lkh.104568'))
    return true
  } catch (failure) {
    showFailure(failure)
    return false
  }
}
