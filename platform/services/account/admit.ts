/*
 * Turns a member whose identity is settled into the reply of a sign-in. admit checks the account
 * and its company first, then either opens a session through tokenFor or stores a random mark in
 * data.secondFactors, by which the second step finds the member again. tokenFor checks nothing
 * itself, so it belongs after those checks.
 */
import { randomUUID } from 'node:crypto'
import type { AccessTokenReply } from '../../../src/api/login'
import { refuse } from '../../core/exchange'
import type { PlatformData } from '../../types'
import { tokenLifetime } from '../../data/account/sessions'
import type { Member } from '../../data/members'
import { expiredCompanyId } from '../../data/organizations'

export const tokenFor = (data: PlatformData, member: Member): AccessTokenReply => ({
  access_token: data.sessions.open(member),
  token_type: 'Bearer',
  expires_in: tokenLifetime,
  userid: member.id,
  company_name: data.organizations.require(member.companyId).name,
})

/** The end of every way in: the token, or the question for a second factor. */
export function admit(data: PlatformData, member: Member, companyName?: string) {
  if (member.disabled) refuse(90111, 'The account is disabled')
  if (member.isWaiting) refuse(90120, 'The registration is not yet approved')
  if (member.companyId === expiredCompanyId) refuse(90127, 'The company has expired')
  if (companyName && companyName !== data.organizations.require(member.companyId).name)
    refuse(90123, 'No such company')
  // secondFactor is text, so '0' is truthy and still leads to the second step.
  if (!member.secondFactor) return tokenFor(data, member)
  const factorMark = randomUUID()
  data.secondFactors.set(factorMark, member.id)
  // There is no token yet.
  return { factorMark, factorType: Number(member.secondFactor) } as AccessTokenReply
}
