/*
 * Joins the subscription to a column with the store and the server. `subscribeTo` hands
 * `subscribeOnce` the known subscriptions and a callback that fetches the price, asks for consent
 * and submits.
 */
import { whileBusy } from '@/commons/feedback/busy'
import { ask } from '@/commons/feedback/dialogs'
import { toast } from '@/commons/feedback/toast'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { subscribeOnce, type Subscriptions } from '@/components/useSubscribed'
import {
  getColumnDetail,
  getSubscribeColumnsApi,
  submitSubscribed,
} from '@/store/knowledgeOperation/requests'
import { subscribeText } from './prices'

export const columnSubscriptions = (): Subscriptions => ({
  known: rootVm.$store.state.knowledgeOperation.subscriptions,
  // Fetches the list anew at each call and compares the ids strictly.
  isListed: async columnId => (await getSubscribeColumnsApi(0)).some(({ id }) => id === columnId),
})

/** Asks for the price that a column has now, and takes it, unless it is paid already. True once the column is open. */
export const subscribeTo = (columnId: string) =>
  subscribeOnce(columnSubscriptions(), columnId, async () => {
    // Read just before the question, so that the button names the present price.
    const { subscriptionPrice } = await whileBusy(() => getColumnDetail(columnId))
    const isSure = await ask({
      title: t('lkh.104565'),
      message: t('lkh.104566'),
      confirm: subscribeText(subscriptionPrice),
    })
    if (!isSure) return false
    // Awaited first, so that the message of success follows the submission.
    await whileBusy(() => submitSubscribed(columnId))
    toast(t('lkh.104568'))
    return true
  })
