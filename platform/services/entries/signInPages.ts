import type { Platform } from '../../types'
import { below } from '../../../src/api/service'
import { signInPageAPI } from '../../../src/api/signInPages'
import { systemAPI } from '../../../src/api/system'
import { decipherTicket } from '../../core/desCipher'
import { Refusal, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import { companyId } from '../../data/organizations'
import { admit } from '../account/admit'

const root = 'api/v1/'

/** What the stand-alone sign-in pages ask: tickets of portals and codes of messengers for a token. */
export function signInPages({ get, post, data }: Platform) {
  const noAccount = () => refuse(90105, 'No such account')

  function admitTo(company: string | undefined, member: Member | undefined) {
    if (company !== companyId) refuse(90123, 'No such company')
    return admit(data, member ?? noAccount())
  }
  const byCode = (code?: string) => data.members.find(data.messengerCodes.use(code))
  const byAccount = (name?: string) => (name ? data.members.where({ name })[0] : undefined)
  /** An account, or a ticket whose second field is one. */
  const byTicket = (code = '') => {
    const text = decipherTicket(code) ?? ''
    return byAccount(text.includes('&') ? text.split('&')[1] : text)
  }

  // A member who signs in with WeCom inside the phone app is found by what the account is bound to.
  post(systemAPI.commonAccessToken, ({ query }) => {
    const bound = query.code && data.members.where({ weComId: query.code })[0]
    return admitTo(query.companyId, bound || byCode(query.code))
  })
  post(below(root, signInPageAPI.commonLogin), ({ query }) => {
    try {
      const member = query.ticket ? byTicket(query.ticket) : byCode(query.code)
      return { errorCode: 0, message: '', data: admitTo(query.companyId, member) }
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      return { errorCode: error.errorCode, message: error.message }
    }
  })
  get(below(root, signInPageAPI.freeLogin), ({ query }) =>
    admitTo(query.companyId, query.loginType === '1' ? byCode(query.code) : byTicket(query.code)),
  )
  for (const path of [signInPageAPI.officialAccount, signInPageAPI.otherPortal])
    get(below(root, path), ({ query }) => admitTo(query.companyId, byCode(query.code)))
}
