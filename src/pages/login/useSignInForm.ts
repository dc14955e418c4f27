/*
 * Holds the sign-in fields in one reactive object, finds the first thing wrong with them and
 * builds the request from them. The mode comes in with each call and is not stored, so the same
 * values serve account and phone sign-in. `problem` builds on `accountProblem`, and `params` joins
 * `loginData` with `proof`.
 */
import { reactive } from 'vue'
import type { Wrong } from '@/commons/feedback/wrongField'
import { t } from '@/commons/texts/i18n'
import { validators } from '@/commons/formats/validators'
import type { LoginData } from '@/store/login/commitSignIn'
import { deviceFields } from '@/store/login/device'
import type { SignInParams } from '@/store/login/signIn'

interface Mode {
  displayDynamic: boolean
  needsCaptcha: boolean
}

/** The fields of the sign-in form, what is wrong with them, and what a request makes of them. */
export function useSignInForm(companyName: string) {
  const form = reactive({
    companyname: companyName,
    username: '',
    pword: '',
    dMsgCode: '',
    captcha: '',
    captchaKeyValue: '',
    argementChecked: false,
  })

  /** What a code may not be sent without. Nothing when all is well. */
  function accountProblem({ displayDynamic }: Mode): Wrong | undefined {
    if (!validators.required.test(form.companyname)) return { field: 'companyname', message: t('lkh.101697') }
    if (!validators.required.test(form.username))
      return { field: 'username', message: t(displayDynamic ? 'lkh.101695' : 'lkh.101698') }
    // In phone mode the username field holds the number, so it must also match the phone pattern.
    if (!displayDynamic && !validators.phone.test(form.username))
      return { field: 'username', message: validators.phone.message }
    return undefined
  }

  function problem(mode: Mode): Wrong | undefined {
    const wrongAccount = accountProblem(mode)
    if (wrongAccount) return wrongAccount
    if (mode.displayDynamic && !form.pword) return { field: 'pword', message: t('lkh.1065709') }
    // The captcha counts in password mode only: with `needsCaptcha` set, an SMS sign-in still
    // passes without one.
    if (mode.displayDynamic && mode.needsCaptcha && !form.captcha)
      return { field: 'captcha', message: t('lkh.client.login.captcha') }
    if (!mode.displayDynamic && !form.dMsgCode) return { field: 'dMsgCode', message: t('lkh.101699') }
    // Checked here and not in `accountProblem`, so a missing agreement does not show up in the
    // check for sending a code.
    if (!form.argementChecked) return { field: 'agreement', message: t('lkh.214153297622339584') }
    return undefined
  }

  const loginData = ({ displayDynamic }: Mode, loginPath?: string): LoginData => ({
    username: form.username.trim(),
    displayDynamic,
    company_name: form.companyname.trim(),
    login_method: displayDynamic ? 'account' : 'mobile',
    ...deviceFields(),
    ...(loginPath && { loginPath }),
  })

  // The password goes out as typed, spaces included, while the SMS code is trimmed.
  const proof = ({ displayDynamic, needsCaptcha }: Mode) => ({
    ...(displayDynamic ? { pword: form.pword } : { dynamicPassword: form.dMsgCode.trim() }),
    ...(displayDynamic && needsCaptcha && { captcha: form.captcha }),
    ...(displayDynamic && needsCaptcha && form.captchaKeyValue && { captchaKey: form.captchaKeyValue }),
  })

  function params(mode: Mode): SignInParams {
    // Takes `displayDynamic` out of the request fields; `login_method` still tells the mode there.
    const { loginPath: _, displayDynamic: __, ...fields } = loginData(mode)
    return { ...fields, ...proof(mode) }
  }

  return { form, accountProblem, problem, loginData, params }
}
