/*
 * Has the shell's plugin save a picture, with the store's mask set until it reports back. Success
 * and failure both end by removing the mask and showing a message half a second later.
 */
import { getModuleCoverUrlNotCDN } from '@/commons/addresses/files'
import { toast } from '@/commons/feedback/toast'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import { hasShell } from '@/commons/shell/host'
import { t } from '@/commons/texts/i18n'

/** Messengers save pictures by themselves; a browser has no album. */
export const hasAlbum = () => hasShell() && !rootVm.isWechat

/** Puts a picture into the phone's album. */
export function saveToAlbum(src: string) {
  const { commit } = rootVm.$store
  commit('MASK')
  const end = (text: string) => () => {
    commit('UNMASK')
    setTimeout(toast, 500, t(text))
  }
  const succeed = end('lkh.103382')
  const fail = end('lkh.105105')
  const address = getModuleCoverUrlNotCDN(src)
  try {
    startPlugin('saveImageByUrl', {
      androidParams: address,
      iosParams: address,
      androidSuc: succeed,
      iosSuc: succeed,
      androidFailed: fail,
      iosFailed: fail,
    })
  } catch {
    // If the plugin call throws, this removes the mask, which would otherwise stay.
    fail()
  }
}
