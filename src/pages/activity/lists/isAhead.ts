import { toast } from '@/commons/feedback/toast'
import { t } from '@/commons/texts/i18n'

/** What has not started yet says so instead of opening. */
export function isAhead({ startTime = 0 }: { startTime?: number }) {
  const isWaiting = startTime > Date.now()
  if (isWaiting) toast(t('lkh.104402'))
  return isWaiting
}
