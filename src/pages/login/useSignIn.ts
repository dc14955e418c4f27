import { ref } from 'vue'
import type { AccessTokenReply } from '@/api/login'
import { dropCopy } from '@/commons/device/keepCopy'
import { ask } from '@/commons/feedback/dialogs'
import { showFailure } from '@/commons/feedback/failure'
import { codeOf } from '@/commons/formats/typed'
import type { HttpResponse } from '@/commons/http/response'
import { t } from '@/commons/texts/i18n'
import { closeToast } from '@/commons/feedback/toast'
import { tellWrong } from '@/commons/feedback/wrongField'
import { commitSignIn, type LoginData } from '@/store/login/commitSignIn'
import type { SignInParams } from '@/store/login/signIn'
import type { WeChatBinding } from '@/store/login/weChat'
import { useStore } from '@/store/useStore'

/** The server's word on a refused sign-in. */
export const showRefusal = (failure: unknown) => showFailure(failure, undefined, { duration: 3000 })

/** The way from a filled form to the next page, over the second factor where the server asks for one. */
export function useSignIn() {
  const store = useStore()
  const isBusy = ref(false)
  /** The reply that asked for a second factor, while its pop-up is open. */
  const secondaryVerificationData = ref<AccessTokenReply>()
  const isFactorWrong = ref(false)
  let pending: LoginData | undefined

  /** One sign-in at a time. */
  async function once(work: () => Promise<void>) {
    if (isBusy.value) return
    isBusy.value = true
    // What was said about the last attempt.
    closeToast()
    try {
      await work()
    } finally {
      isBusy.value = false
    }
  }

  /** The member is signed in: their settings follow, then the next page. */
  async function finish(form: Partial<LoginData>, signedIn?: () => void) {
    dropCopy('recognition_companyName')
    dropCopy('congnition_login_type')
    signedIn?.()
    for (;;) {
      try {
        await store.dispatch('getSettingAction', form)
        return
      } catch {
        const again = await ask({
          title: '',
          message: t('lkh.client.login.settingsFailed'),
          confirm: t('lkh.client.retry'),
        })
        if (!again) return
      }
    }
  }

  function askSecondFactor(reply: AccessTokenReply, form?: LoginData) {
    pending = form
    isFactorWrong.value = false
    secondaryVerificationData.value = reply
  }

  /** Answers whether the member is not in yet: a captcha is used up by then. */
  async function signIn(params: SignInParams, loginData: LoginData): Promise<boolean> {
    let isOutside = false
    await once(async () => {
      try {
        await store.dispatch('loginAction', { params, loginData })
      } catch (failure) {
        isOutside = true
        const { body } = failure as HttpResponse<AccessTokenReply>
        if (body?.factorMark) return askSecondFactor(body, loginData)
        return showRefusal(failure)
      }
      await finish(loginData)
    })
    return isOutside
  }

  async function submitSecondaryVerification(text: string) {
    const { factorMark, factorType } = secondaryVerificationData.value ?? {}
    if (!factorMark) return
    const asksForPassword = Number(factorType) === 1
    if (!text)
      return tellWrong({ field: 'factor', message: t(asksForPassword ? 'lkh.1065709' : 'lkh.1065708') })
    const proof = asksForPassword ? { pword: text } : { dynamicPassword: codeOf(text) }
    await once(async () => {
      try {
        await store.dispatch('doSecondaryLoginAction', {
          params: { factorMark, factorType: asksForPassword ? '1' : '0', encrypt: true, ...proof },
          loginData: pending,
        })
      } catch (failure) {
        isFactorWrong.value = true
        return showRefusal(failure)
      }
      secondaryVerificationData.value = undefined
      await finish(pending ?? {})
    })
  }

  /** A sign-in that types no password into the form of this page. No reply: the member knows why. */
  const signInWith = (request: () => Promise<AccessTokenReply | void>, signedIn?: () => void) =>
    once(async () => {
      const reply = await request()
      if (!reply) return
      if (reply.factorMark) return askSecondFactor(reply)
      commitSignIn(store.commit, reply)
      await finish({}, signedIn)
    })

  const doWechat = () => signInWith(() => store.dispatch('doWechatLogin').catch(() => undefined))
  const bindWechat = (binding: WeChatBinding) =>
    signInWith(() => store.dispatch('loginByWechatAction', binding).catch(showRefusal))

  return {
    isBusy,
    isFactorWrong,
    secondaryVerificationData,
    signIn,
    submitSecondaryVerification,
    signInWith,
    doWechat,
    bindWechat,
  }
}
