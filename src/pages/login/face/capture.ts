import { toast } from '@/commons/feedback/toast'
import { startPlugin } from '@/commons/plugin/plugins'
import { hasShell } from '@/commons/shell/host'
import { t } from '@/commons/texts/i18n'

/** The photo of a face as text. Without one the member was told why; only the phone app can take it. */
export function captureFace(): Promise<string | undefined> {
  if (!hasShell()) {
    toast(t('lkh.client.login.faceOnlyInApp'))
    return Promise.resolve(undefined)
  }
  return new Promise(resolve => {
    const take = (photo: string) => {
      if (photo !== 'error') return resolve(photo)
      toast({ message: t('lkh.214151091921752064'), position: 'middle', duration: 1000 })
      resolve(undefined)
    }
    startPlugin('faceDetectLogin', { androidSuc: take, iosSuc: take })
  })
}
