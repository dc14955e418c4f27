/** The rule LOGIN_PAGE_CONFIG. */
export interface LoginPageRule {
  style?: string
  switch?: boolean
  switch2?: boolean
  mobileValue?: number
  accountValue?: number
  weChatLogin?: number
  enterpriseWeChatLogin?: number
  faceValue?: number
  thirdOauth?: string
}

/** Which mode opens first (true: account and password), and whether the member may change it. */
export function modesOf(rule: LoginPageRule): { displayDynamic: boolean; loginTypeSwitch: boolean } {
  if (!Number(rule.mobileValue ?? 0)) return { displayDynamic: true, loginTypeSwitch: false }
  if (Number(rule.accountValue) === 0) return { displayDynamic: false, loginTypeSwitch: false }
  const first = rule.style === 'style-2' ? rule.switch2 : rule.switch
  return { displayDynamic: Boolean(first), loginTypeSwitch: true }
}
