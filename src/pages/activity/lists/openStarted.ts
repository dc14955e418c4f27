import { whileBusy } from '@/commons/feedback/busy'
import { thisPage } from '@/commons/feedback/thisPage'
import { toast } from '@/commons/feedback/toast'
import { serverNow, serverTime } from '@/commons/http/serverTime'
import { t } from '@/commons/texts/i18n'

/** Opens a row of a list, unless it starts later: only who would be refused waits for the platform's time. */
export async function openStarted({ startTime = 0 }: { startTime?: number }, open: () => unknown) {
  const here = thisPage()
  const isAhead = startTime > serverNow() && startTime > (await whileBusy(serverTime))
  if (!here.isOpen()) return
  if (isAhead) toast(t('lkh.104402'))
  else await open()
}
