import type { RecoveredMember, RecoveryWay } from '@/api/login'
import { computed, reactive, ref } from 'vue'
import { whileBusy } from '@/commons/feedback/busy'
import { errorCodeOf, showFailure } from '@/commons/feedback/failure'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/feedback/toast'
import { tellWrong } from '@/commons/feedback/wrongField'
import { useCountdown } from '@/commons/utils/useCountdown'
import { validators } from '@/commons/formats/validators'
import { maskedEmail, maskedPhone } from '../masked'
import { useNewPassword } from './useNewPassword'

/** The account's password cannot be reset this way. */
const notRecoverable = 90130

/** From a forgotten password to a new one: the account, the proof, the password, the result. */
export function useRecovery(companyName: string) {
  const { dispatch } = rootVm.$store
  const step = ref<1 | 2 | 3 | 4>(1)
  const form = reactive({
    companyName,
    name: '',
    captcha: '',
    captchaKey: '',
    code: '',
  })
  const member = ref<RecoveredMember>({ id: '' })
  const way = ref<RecoveryWay>('phoneNumber')
  /** Where the code or the link goes to, as far as whoever typed the account may know. */
  const getPassTypeText = computed(() => {
    const { phoneNumber = '', email = '' } = member.value
    return way.value === 'email' ? maskedEmail(email) : maskedPhone(phoneNumber)
  })
  const isLinkSent = ref(false)
  const phonenumberTips = ref('')
  const countdown = useCountdown()
  const next = useNewPassword({ isVisitor: true })
  /** Answers a right proof, and lets the new password be set. */
  let otp = ''

  /** Runs a request; a refusal is told, and the member stays where they are. */
  async function attempt(work: () => Promise<unknown>, before = ''): Promise<boolean> {
    try {
      await whileBusy(work)
      return true
    } catch (failure) {
      if (errorCodeOf(failure) === notRecoverable) toast({ message: t('lkh.1068107'), duration: 3000 })
      else showFailure(failure, undefined, { before, duration: 3000 })
      return false
    }
  }

  /** The address of the member's site, which the e-mail leads back to. The server finds another where it is not known. */
  async function siteOf(organizationId = '') {
    const oid = `WEBSITE_HOST&organizationId=${organizationId}`
    const asked = dispatch('getWebConfByKeyAction', { oid, companyName: form.companyName })
    const rule = await asked.then(
      ({ body }) => body,
      () => undefined,
    )
    return { organization_id: rule?.organizationId ?? '', key: rule?.value ?? '' }
  }

  async function recovery() {
    const { id: userid, organizationId } = member.value
    const { companyName } = form
    return { userid, ...(await siteOf(organizationId)), verificationType: way.value, companyName }
  }

  async function confirmMember() {
    const { companyName, name, captcha, captchaKey } = form
    if (!validators.required.test(companyName))
      return tellWrong({ field: 'companyName', message: t('lkh.101697') })
    if (!validators.required.test(name)) return tellWrong({ field: 'name', message: t('lkh.101695') })
    if (!captcha) return tellWrong({ field: 'captcha', message: t('lkh.client.login.captcha') })
    const asked = { companyName: companyName.trim(), name: name.trim(), captcha }
    const isFound = await attempt(async () => {
      const found = await dispatch('confirmMemberAction', { ...asked, ...(captchaKey && { captchaKey }) })
      member.value = found.body
    })
    if (!isFound) return
    const { phoneNumber, email, tempField } = member.value
    if (!phoneNumber && !email) return toast(t('lkh.1073588'))
    way.value = tempField || (phoneNumber ? 'phoneNumber' : 'email')
    isLinkSent.value = false
    step.value = 2
    if (tempField === 'email') await sendLink()
  }

  async function sendCode() {
    if (countdown.left.value) return
    const phoneNumber = String(member.value.phoneNumber ?? '')
    const isSent = await attempt(
      async () => dispatch('getMsgCodeAction', { ...(await recovery()), phoneNumber }),
      t('lkh.101713'),
    )
    if (!isSent) return
    countdown.start(60)
    phonenumberTips.value = t('lkh.101708') + getPassTypeText.value
  }

  /** The link proves nothing by being sent: the member goes on from their mailbox. */
  async function sendLink() {
    const email = member.value.email ?? ''
    isLinkSent.value = await attempt(async () =>
      dispatch('validEmailLinkAction', { ...(await recovery()), email }),
    )
  }

  async function prove(verificationCode: string, userid = member.value.id) {
    if (!verificationCode) return tellWrong({ field: 'code', message: t('lkh.101699') })
    const isProven = await attempt(async () => {
      const proof = { userid, verificationCode, companyName: form.companyName }
      otp = (await dispatch('validPhoneCodeAction', proof)).body.otp
    })
    if (isProven) step.value = 3
  }

  async function resetPassword() {
    const wrong = next.problem()
    if (wrong) return tellWrong(wrong)
    const reset = { otp, newPword: next.password, companyName: form.companyName }
    const isReset = await attempt(() => dispatch('resetPasswordAction', reset), t('lkh.101716'))
    if (isReset) step.value = 4
  }

  return {
    step,
    form,
    way,
    getPassTypeText,
    isLinkSent,
    phonenumberTips,
    countdown,
    next,
    confirmMember,
    sendCode,
    sendLink,
    prove,
    resetPassword,
  }
}
