/*
 * Offers binding and unbinding of messenger accounts. Each action asks the store first and changes
 * the member's record only once that has succeeded, so a failed attempt leaves the record as it
 * was. The company and the two visibility flags are read once, when the composable is called.
 */
import type { MemberRecord } from '@/api/profile'
import { readCopy } from '@/commons/device/keepCopy'
import { callHandler } from '@/commons/bridge'
import { attempt } from '@/commons/feedback/busy'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/feedback/toast'

/** Binds the member's messengers to the account, as far as the company signs in with them. */
export function useMessengerBinding(member: () => MemberRecord) {
  const { dispatch } = rootVm.$store
  const companyId = readCopy('app_organization_id') || '1'
  const isOffered = (key: string) => readCopy(key) === '1'

  async function bindwechat() {
    // The phone shell has told the member already when there is no code.
    const code = await dispatch('callWechatAction').catch(() => undefined)
    if (!code) return
    if (!(await attempt(() => dispatch('bindingWechatAction', { weChat_code: code })))) return
    member().unionId = code
    toast(t('lkh.102610'))
  }

  async function bindWorkwechat() {
    let code: string
    try {
      // The bridge needs the company's settings, so they are fetched first. A failure of either
      // step ends in the same toast, before any binding is tried.
      const { WORK_WECHAT } = await dispatch('commonLoginConfig', { companyId })
      code = (await callHandler<{ code: string }>('loginWithWXWork', WORK_WECHAT)).code
    } catch {
      return toast(t('lkh.client.account.onlyInApp'))
    }
    const binding = { code, lkhLoginBy: 1, type: 2, companyId } as const
    if (!(await attempt(() => dispatch('bindingWechatAction', binding)))) return
    member().companyWechatId = code
    toast(t('lkh.client.account.weComBound'))
  }

  async function doWorkWeChatUntying() {
    if (!(await attempt(() => dispatch('weChatUntyingAction', { companyId, lkhLoginBy: 1 })))) return
    // Null marks the account as unbound without reloading the member.
    member().companyWechatId = null
    toast(t('lkh.102659'))
  }

  return {
    showWeChatLogin: isOffered('showWeChatLogin'),
    showWorkWechatLogin: isOffered('showWorkWechatLogin'),
    bindwechat,
    bindWorkwechat,
    doWorkWeChatUntying,
  }
}
