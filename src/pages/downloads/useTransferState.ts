import { useIntervalFn } from '@vueuse/core'
import { computed, ref, watch } from 'vue'
import type { DownloadRecord, Hold } from '@/commons/downloadManager'
import { bytesToSize } from '@/commons/formats/fileSize'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { dl } from '@/commons/settings/settings'

const megabytes = (bytes: number) => `${(bytes / 1024 / 1024).toFixed(2)}M`

/** The size of what is on the device; of what still comes also how much has been received. */
export const sizeText = ({ progress, total, status }: DownloadRecord) =>
  status === dl.finish ? megabytes(total) : `${megabytes(Math.min(progress, total))} / ${megabytes(total)}`

const holdTexts: Record<Hold, string> = {
  paused: 'lkh.client.downloads.paused',
  allPaused: 'lkh.client.downloads.paused',
  failed: 'lkh.102696',
}

function waitingText({ hold }: DownloadRecord) {
  if (hold) return t(holdTexts[hold])
  return t(rootVm.isWifiNetwork ? 'lkh.client.downloads.waiting' : 'lkh.client.downloads.waitingWifi')
}

/** What a download does: its speed, measured each second, or what it waits for. Nothing once it is there. */
export function useTransferState(record: () => DownloadRecord) {
  const speed = ref<number>()
  let before = record().progress
  const { pause, resume } = useIntervalFn(
    () => {
      speed.value = Math.max(0, record().progress - before)
      before = record().progress
    },
    1000,
    { immediate: false },
  )
  watch(
    () => record().status === dl.doing,
    isRunning => {
      speed.value = undefined
      before = record().progress
      if (isRunning) resume()
      else pause()
    },
    { immediate: true },
  )
  return computed(() => {
    const { status } = record()
    if (status === dl.finish) return ''
    if (status === dl.doing)
      return speed.value === undefined ? t('lkh.102164') : `${bytesToSize(speed.value)}/s`
    return waitingText(record())
  })
}
