import type { MemberRecord } from '@/api/profile'
import { callHandler } from '@/commons/bridge'
import { whileBusy } from '@/commons/busy'
import { reasonOf } from '@/commons/failure'
import { t } from '@/commons/i18n'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/toast'

/** Binds the member's messengers to the account, as far as the company signs in with them. */
export function useMessengerBinding(member: () => MemberRecord) {
  const { dispatch } = rootVm.$store
  const companyId = localStorage.getItem('app_organization_id') || '1'
  const isOffered = (key: string) => localStorage.getItem(key) === '1'

  async function tellFailure(work: () => Promise<unknown>) {
    try {
      await work()
    } catch (failure) {
      toast(reasonOf(failure))
    }
  }

  async function bindwechat() {
    // The phone shell has told the member already when there is no code.
    const code = await dispatch('callWechatAction').catch(() => undefined)
    if (!code) return
    await tellFailure(async () => {
      await whileBusy(() => dispatch('bindingWechatAction', { weChat_code: code }))
      member().unionId = code
      toast(t('lkh.102610'))
    })
  }

  async function bindWorkwechat() {
    let code: string
    try {
      const { WORK_WECHAT } = await dispatch('commonLoginConfig', { companyId })
      code = (await callHandler<{ code: string }>('loginWithWXWork', WORK_WECHAT)).code
    } catch {
      return toast(t('lkh.client.account.onlyInApp'))
    }
    await tellFailure(async () => {
      await whileBusy(() => dispatch('bindingWechatAction', { code, lkhLoginBy: 1, type: 2, companyId }))
      member().companyWechatId = code
      toast(t('lkh.client.account.weComBound'))
    })
  }

  const doWorkWeChatUntying = () =>
    tellFailure(async () => {
      await dispatch('weChatUntyingAction', { companyId, lkhLoginBy: 1 })
      member().companyWechatId = null
      toast(t('lkh.102659'))
    })

  return {
    showWeChatLogin: isOffered('showWeChatLogin'),
    showWorkWechatLogin: isOffered('showWorkWechatLogin'),
    bindwechat,
    bindWorkwechat,
    doWorkWeChatUntying,
  }
}
