/*
 * Takes a newcomer from the typed form through the SMS code and the company's rule to the new
 * account. getMsgCode needs a valid phone number and the captcha in proof; register then checks
 * the whole form and the agreement, reads the rule and submits. Afterwards the rule is read again,
 * to choose between waiting for approval and going to the login page. Failures of these requests
 * are shown to the member, and the form keeps its content.
 */
import { reactive, ref } from 'vue'
import { readCopy } from '@/commons/device/keepCopy'
import { whileBusy } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { thisPage } from '@/commons/feedback/thisPage'
import { tellWrong, type Wrong } from '@/commons/feedback/wrongField'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/feedback/toast'
import { useCountdown } from '@/commons/utils/useCountdown'
import { validators } from '@/commons/formats/validators'
import type { RegistrationForm } from '@/store/login/registration'
import { ruleValue } from '@/store/rules'
import { maskedPhone } from '../masked'

interface RegistrationRule {
  user_register?: number | string
  /** 1: an administrator has to approve. */
  audit_register?: number | string
}

/** A newcomer's form, from the SMS code to the account. `weChatCode` also binds that WeChat account. */
export function useRegistration(companyName: string, weChatCode: string) {
  const { dispatch } = rootVm.$store
  const companyId = readCopy('app_organization_id') ?? ''
  const formData = reactive<RegistrationForm>({
    companyName,
    name: '',
    fullName: '',
    phoneNumber: '',
    captcha: '',
    pword: '',
    pwordConfirm: '',
    organizationCode: '',
    organizationId: companyId,
  })
  // What getMsgCode sends as the captcha and its key. formData has a captcha of its own, which
  // goes out with the registration and is reported under the field "code".
  const proof = reactive({ captchaCode: '', captchaKey: '' })
  const argementChecked = ref(false)
  const phonenumberTips = ref('')
  const countdown = useCountdown()
  /** The registration waits for an administrator. */
  const isSubmit = ref(false)
  const wechatBindName = ref('')

  const isEmpty = (text: string) => !validators.required.test(text)

  function phoneProblem(): Wrong | undefined {
    const field = 'phoneNumber'
    if (isEmpty(formData.phoneNumber)) return { field, message: t('lkh.101698') }
    if (!validators.phone.test(formData.phoneNumber)) return { field, message: t('lkh.213499088904261632') }
    if (!proof.captchaCode) return { field: 'captcha', message: t('lkh.101699') }
    return undefined
  }

  // Stops at the first wrong field, so the member gets one message at a time. Both passwords must
  // fit the pattern before they are compared, and the organisation is asked for between those two
  // pattern checks.
  function checkForm(): Wrong | undefined {
    const { name, fullName, captcha, pword, pwordConfirm, organizationCode } = formData
    if (isEmpty(formData.companyName)) return { field: 'companyName', message: t('lkh.101694') }
    if (isEmpty(name)) return { field: 'name', message: t('lkh.101695') }
    if (!validators.userName.test(name)) return { field: 'name', message: validators.userName.message }
    if (isEmpty(fullName)) return { field: 'fullName', message: t('lkh.101696') }
    const wrongPhone = phoneProblem()
    if (wrongPhone) return wrongPhone
    if (!captcha) return { field: 'code', message: t('lkh.101719') }
    if (!pwordConfirm) return { field: 'pwordConfirm', message: t('lkh.101701') }
    if (!pword) return { field: 'pword', message: t('lkh.1068220') }
    if (!validators.password.test(pword)) return { field: 'pword', message: validators.password.message }
    if (!organizationCode) return { field: 'organization', message: t('lkh.101706') }
    if (!validators.password.test(pwordConfirm))
      return { field: 'pwordConfirm', message: validators.password.message }
    return pword === pwordConfirm ? undefined : { field: 'pwordConfirm', message: t('lkh.101767') }
  }

  /** Answers whether a code is on its way; else the captcha has to be renewed. */
  async function getMsgCode(): Promise<boolean> {
    const wrong = isEmpty(formData.companyName)
      ? { field: 'companyName', message: t('lkh.101697') }
      : phoneProblem()
    if (wrong) {
      tellWrong(wrong)
      // True although nothing was sent: no request has used the captcha, so it need not be
      // renewed.
      return true
    }
    const { phoneNumber } = formData
    try {
      await whileBusy(() =>
        dispatch('registerCodeAction', {
          phoneNumber,
          companyName: formData.companyName,
          captcha: proof.captchaCode,
          registerType: 'app',
          encrypt: true,
          ...(proof.captchaKey && { captchaKey: proof.captchaKey }),
        }),
      )
    } catch (failure) {
      showFailure(failure, undefined, { before: t('lkh.101713') })
      return false
    }
    // Reached only when the request succeeded, so a refusal starts no waiting time.
    countdown.start(60)
    phonenumberTips.value = t('lkh.101708') + maskedPhone(phoneNumber)
    return true
  }

  /** The company's rule about newcomers. */
  async function checkRegister(organizationId: string): Promise<RegistrationRule> {
    // The organisation travels inside the key: for id 7 it reads
    // "REGISTER_CONFIG&organizationId=7".
    const oid = `REGISTER_CONFIG&organizationId=${organizationId}`
    const { body } = await dispatch('getWebConfByKeyAction', { oid, companyName: formData.companyName })
    return ruleValue<RegistrationRule>(body, {})
  }

  // Without a WeChat code there is nothing to bind, and the server is not asked. Status 1 means
  // that the WeChat account is taken: its name is kept in wechatBindName and register stops
  // without a toast. Any other status empties the name.
  async function isBoundElsewhere() {
    if (!weChatCode) return false
    const { body } = await dispatch('wechatCheckAction', {
      weChat_code: weChatCode,
      company_name: formData.companyName,
      client_id: rootVm.global.client_id ?? '999',
    })
    wechatBindName.value = body.status === 1 ? (body.name ?? '') : ''
    return body.status === 1
  }

  async function register() {
    const wrong = checkForm()
    if (wrong) return tellWrong(wrong)
    if (!argementChecked.value) return tellWrong({ field: 'agreement', message: t('lkh.214153297622339584') })
    await whileBusy(async () => {
      // Asked for before the requests below, since the member may go to another page while they
      // run.
      const here = thisPage()
      let rule: RegistrationRule
      try {
        rule = await checkRegister(formData.organizationId)
        // 0 or "0" ends the registration here. A rule without user_register gives NaN, which is
        // not 0, so the registration goes on.
        if (Number(rule.user_register) === 0) return toast(t('lkh.214153297672671232'))
        if (await isBoundElsewhere()) return
      } catch (failure) {
        return showFailure(failure)
      }
      // Has its own catch because from here on a failure is one of the registration itself and
      // gets another opening text. Returning keeps the steps for an existing account from running.
      try {
        await dispatch('registerAction', { ...formData, ...(weChatCode && { weChat_code: weChatCode }) })
      } catch (failure) {
        return showFailure(failure, undefined, { before: t('lkh.101712') })
      }
      // The account exists: what the rule said before holds when it cannot be read again.
      const { audit_register } = await checkRegister(formData.organizationId).catch(() => rule)
      // With 1 the member stays on this page and isSubmit is set; with another value, or none, the
      // login page follows.
      if (Number(audit_register) === 1) {
        isSubmit.value = true
        return
      }
      toast(t('lkh.101710'))
      await here.replace('/login')
    })
  }

  return {
    formData,
    proof,
    argementChecked,
    phonenumberTips,
    countdown,
    isSubmit,
    wechatBindName,
    getMsgCode,
    checkRegister,
    register,
  }
}
