/*
 * Holds a password and its confirmation, rates the password, and names the first thing wrong with
 * the two. The least strength comes from a company rule that is read once, when the composable is
 * set up; until it arrives, or when it cannot be read, 1 applies. Callers ask problem() before
 * they submit.
 */
import { computed, reactive, ref } from 'vue'
import { loginAPI } from '@/api/login'
import type { RuleRecord } from '@/api/system'
import { request } from '@/commons/http/client'
import type { Wrong } from '@/commons/feedback/wrongField'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { passwordFraction } from '@/commons/utils/passwords'
import { validators } from '@/commons/formats/validators'
import { ruleValue } from '@/store/rules'

const key = 'PSW_FORCE_UPDATE'

/** Visitors read the rule of the company that the build or the site belongs to. */
function readRule(isVisitor: boolean) {
  if (!isVisitor) return request<RuleRecord>(loginAPI.configStart + key)
  const companyId = window.companyId || rootVm.$store.state.sys.settingData.organization?.id
  return rootVm.$store.dispatch('getWebConfByKeyAction', `${key}&organizationId=${companyId}`)
}

/** A new password, typed twice: how strong it is, and what is wrong with it. */
export function useNewPassword({ isVisitor = false, isInitial = false } = {}) {
  const password = ref('')
  const confirmation = ref('')
  /** Nothing typed has no strength. */
  const strength = computed(() => (password.value ? passwordFraction(password.value) : 0))

  /** The least strength that the company takes. */
  let required = 1
  // Not awaited, so the fields work at once. A level of 0, or one that is no number, becomes 1.
  readRule(isVisitor).then(
    ({ body }) => (required = Number(ruleValue(body, { pswLevelRequired: 1 }).pswLevelRequired) || 1),
    error => console.log(`${key}:`, error),
  )

  // Strength comes last: with 2 required, a password that fits the pattern but rates 1 is refused
  // with the name of level 2.
  function passwordProblem(): string | undefined {
    if (!password.value) return t(isInitial ? 'lkh.1068220' : 'lkh.1065716')
    if (!validators.password.test(password.value))
      return isInitial ? t('lkh.1068227') : t('lkh.1065717') + validators.password.message
    if (strength.value < required)
      return t('lkh.client.account.tooWeak', [t(`lkh.client.account.strength${required}`)])
    return undefined
  }

  // The password goes before the confirmation, so two empty fields give only the message for the
  // password.
  function problem(): Wrong | undefined {
    const message = passwordProblem()
    if (message) return { field: 'password', message }
    if (!confirmation.value) return { field: 'confirmation', message: t('lkh.101702') }
    if (password.value !== confirmation.value)
      return { field: 'confirmation', message: t(isInitial ? 'lkh.101704' : 'lkh.101703') }
    return undefined
  }
  // reactive unwraps the refs: callers read password as a plain string.
  return reactive({ password, confirmation, strength, problem })
}
