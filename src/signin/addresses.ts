import type { AccessTokenReply } from '@/api/login'

/** The client, as messengers open it: the hash stands last, so that a route can follow. */
export function clientAddress({
  qrSwitch,
  companyId,
  isFresh,
}: {
  qrSwitch: string
  companyId: string
  /** No cache may answer. */
  isFresh?: boolean
}) {
  const query = [
    `controlsSwitch=${encodeURIComponent(qrSwitch)}`,
    `company_id=${encodeURIComponent(companyId)}`,
  ]
  if (isFresh) query.push(`t=${Math.random()}`)
  return `${location.origin}/app/wechat/?${query.join('&')}#`
}

export const handOverAddress = (client: string, modulePath: string) =>
  `${client}/qrScan?autoPath=${encodeURIComponent(modulePath || '/home')}`
export const loginAddress = (client: string, modulePath = '') =>
  `${client}/login?loginPath=${encodeURIComponent(modulePath)}`

export const messagePath = { client: 'message/details/', pcSite: '/message/detail/' }

/** The company's site for computers takes the token behind the "#". */
export function pcSiteAddress(
  { access_token, token_type, expires_in, company_domain }: AccessTokenReply,
  { state, isChinese, isWhole }: { state?: string; isChinese?: boolean; isWhole?: boolean },
) {
  let base = company_domain ? `//${company_domain}` : location.origin
  if (isWhole && !base.includes('http')) base = `https:${base}`
  if (isWhole && !base.endsWith('/')) base += '/'
  const token = `#/access_token=${access_token}&token_type=${token_type}&expires_in=${expires_in}`
  return base + token + (state ? `&state=${state}` : '') + (isChinese ? '&lang=cn' : '')
}
