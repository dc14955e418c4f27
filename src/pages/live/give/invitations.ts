import { useClipboard } from '@vueuse/core'
import { toast } from '@/commons/feedback/toast'
import { hasShell, shell } from '@/commons/shell/host'
import { t } from '@/commons/texts/i18n'
import { isIOS } from '@/commons/utils/env'

/** The signs around a value, which tell where it runs in another direction, would become a part of its link. */
const invitation = (subject: string, url: string) =>
  t('lkh.client.live.invitation', [subject, url]).replace(/[\u2068\u2069]/g, '')

/** The texts that invite members and guests to a live. */
export const packageJoinShareTemplate = (
  insiderUrl: string,
  outsideUrl: string,
  attendeeToken: string | undefined,
  subject: string,
) => ({
  innerJoinTemplate: invitation(subject, insiderUrl),
  outterJoinTemplate:
    invitation(subject, outsideUrl) + (attendeeToken ? `\n${t('lkh.104318')}: ${attendeeToken}` : ''),
})

/** Copies a text and says so. An iPhone's app has a clipboard of its own. */
export function useCopying() {
  const { copy } = useClipboard({ legacy: true })
  const copyAnywhere = (text: string) =>
    hasShell() && isIOS
      ? new Promise((resolve, reject) =>
          shell()!.plugins.utility?.execNative('pasteboardSet', text, resolve, reject),
        )
      : copy(text)
  return (text: string) =>
    copyAnywhere(text).then(
      () => toast(t('lkh.105172')),
      () => toast(t('lkh.103971')),
    )
}
