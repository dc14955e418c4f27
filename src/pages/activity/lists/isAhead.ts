import { toast } from '@/commons/feedback/toast'
import { t } from '@/commons/texts/i18n'

/** A row's state on the platform; the device's clock may be wrong. */
const notStarted = 2

/** What has not started yet says so instead of opening. */
export function isAhead({ status, startTime = 0 }: { status?: number; startTime?: number }) {
  const isWaiting = status ? status === notStarted : startTime > Date.now()
  if (isWaiting) toast(t('lkh.104402'))
  return isWaiting
}
