import type { AccessTokenReply } from '@/api/login'
import { recordFrom } from '@/commons/device/fromJson'
import { keepCopy, keepInTab, readCopy } from '@/commons/device/keepCopy'
import { writeSignInCookie } from '@/commons/member/signInCookie'
import { signInParts } from '@/commons/member/signInText'

/* The client of the same origin finds the sign-in where these pages leave it. */

const day = 24 * 3600

export function saveCookie({ token_type, access_token, expires_in }: AccessTokenReply) {
  // The server ends a sign-in; the cookie only has to last as long.
  writeSignInCookie(`${token_type}__${access_token}`, expires_in * day)
}

/** Who signed in last, as the client reads it; nothing was typed here. */
export function keepMember({ userid }: Pick<AccessTokenReply, 'userid'>) {
  const record = { _uname: '', _upwd: '', _companyname: '', PASSWORD_TYPE: '', displayDynamic: '', userid }
  keepCopy('cache_login_key', JSON.stringify(record))
}

/** Whether the client scans by the messenger's own scanner. */
export const h5CallAPPScanFlag = (qrSwitch: string, companyId: string) =>
  keepInTab('freeAuthAppScan', JSON.stringify({ qrSwitch, companyId }))

/** Whose sign-in a portal's link may find again. */
interface Whose {
  companyId: string
  /** The account, where the page can read it in the link. */
  account?: string
}
type CachedMember = Partial<Whose> & Pick<AccessTokenReply, 'userid' | 'company_domain'>

const cookieName = 'cacheLoginToken'
const dataKey = 'cacheLoginData'

export function cacheLoginState(reply: AccessTokenReply, { companyId, account }: Whose) {
  const { token_type, access_token, expires_in, userid, company_domain } = reply
  const value = encodeURIComponent([token_type, access_token, expires_in].join('__'))
  document.cookie = `${cookieName}=${value}; Max-Age=${expires_in}; SameSite=Lax`
  keepCopy(dataKey, JSON.stringify({ userid, company_domain, companyId, account }))
}

/** An earlier sign-in that is still good, unless the link is for another company or account. */
export function isLoggedIn({ companyId, account }: Whose): AccessTokenReply | undefined {
  const cookie = document.cookie.split('; ').find(part => part.startsWith(`${cookieName}=`))
  const text = readCopy(dataKey)
  if (!cookie || !text) return undefined
  const member = recordFrom<Partial<CachedMember>>(text, {})
  if (!member.userid) return undefined
  const isOther = (kept?: string, asked?: string) => Boolean(kept && asked && kept !== asked)
  if (isOther(member.companyId, companyId) || isOther(member.account, account)) return undefined
  const kept = decodeURIComponent(cookie.slice(cookieName.length + 1))
  const end = kept.lastIndexOf('__')
  const [token_type, access_token] = signInParts(kept.slice(0, end))
  return {
    token_type,
    access_token,
    expires_in: Number(kept.slice(end + 2)),
    company_name: '',
    userid: member.userid,
    company_domain: member.company_domain,
  }
}
