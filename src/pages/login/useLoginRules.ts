import { until } from '@vueuse/shared'
import { reactive, ref } from 'vue'
import { keepCopy } from '@/commons/device/keepCopy'
import { within } from '@/commons/utils/calls'
import { isWechat } from '@/commons/utils/env'
import { ruleValue } from '@/store/rules'
import { useStore } from '@/store/useStore'
import { modesOf, type LoginPageRule } from './loginModes'

/** A sign-in waits longer: only the rule says whether another authority signs the member in. */
const patience = 10_000

const companyRule = (key: string, organizationId: string) => `${key}&organizationId=${organizationId}`

/** What the company's rules offer on the sign-in page. A rule that cannot be read leaves its part as it is. */
export function useLoginRules() {
  const store = useStore()
  const rules = reactive({
    isLoaded: false,
    /** True for account and password, false for phone number and SMS code. */
    displayDynamic: true,
    loginTypeSwitch: false,
    /** The mode that opened first; its tab stands first. */
    firstMode: true,
    needsCaptcha: false,
    registration: false,
    languageChoice: false,
    weChat: false,
    weCom: false,
    face: false,
  })

  const isRead = ref(false)

  function readPageRule(rule: LoginPageRule) {
    const openMode = rules.isLoaded ? rules.displayDynamic : undefined
    Object.assign(rules, modesOf(rule), {
      weChat: Number(rule.weChatLogin) === 1 && !isWechat,
      weCom: Number(rule.enterpriseWeChatLogin) === 1,
      face: Number(rule.faceValue) === 1 && !isWechat,
    })
    // Whoever types already goes on in the mode that they found.
    if (rules.loginTypeSwitch && openMode !== undefined) rules.displayDynamic = openMode
    rules.firstMode = rules.displayDynamic
    keepCopy('showWeChatLogin', String(rule.weChatLogin ?? ''))
    keepCopy('showWorkWechatLogin', String(rule.enterpriseWeChatLogin ?? ''))
    keepCopy('useThirdAuth', rule.thirdOauth ?? '')
  }

  /** From now on a sign-in waits for the rules of this company, also while it is not known which one that is. */
  async function websiteHost(organization: string | Promise<string>, isNewest = () => true) {
    isRead.value = false
    const organizationId = await organization
    async function read<T>(key: string, otherwise: T, apply: (value: T) => void) {
      try {
        const { body } = await store.dispatch('getWebConfByKeyAction', companyRule(key, organizationId))
        if (isNewest()) apply(ruleValue(body, otherwise))
      } catch (failure) {
        console.log(`${key}:`, failure)
      }
    }
    const pageRule = read<LoginPageRule>('LOGIN_PAGE_CONFIG', {}, readPageRule)
    const others = [
      read('REGISTER_CONFIG', { user_register: 0 }, ({ user_register }) => {
        rules.registration = Number(user_register) === 1
      }),
      read('SETTING_LANGUAGE', { switchLanguage: 0 }, ({ switchLanguage }) => {
        rules.languageChoice = Number(switchLanguage) === 1
      }),
      read<unknown>('ACCOUNT_LOGIN_CAPTCHA', 0, value => {
        rules.needsCaptcha = Number(value) === 1
      }),
    ]
    await pageRule
    if (isNewest()) isRead.value = true
    await Promise.all(others)
  }

  // A slow network does not keep the form away: it then opens with the ordinary modes.
  void within(until(isRead).toBe(true)).then(() => (rules.isLoaded = true))
  const pageRuleRead = () => until(isRead).toBe(true, { timeout: patience })
  return { rules, websiteHost, pageRuleRead }
}
