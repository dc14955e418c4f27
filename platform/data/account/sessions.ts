import { randomUUID } from 'node:crypto'
import type { Table } from '../../core/table'
import type { Member } from '../members'

/** Seconds that a sign-in lasts. */
export const tokenLifetime = 7 * 24 * 3600

/** Of "type__token", or of the token alone. */
export const tokenOf = (authorization = '') => authorization.replace(/^Bearer__/, '')

/** Who is signed in with which token. */
export class Sessions {
  private sessions = new Map<string, { memberId: string; end: number }>()

  constructor(
    private readonly members: Table<Member>,
    private readonly now: () => number,
  ) {}

  open(member: Member) {
    // Random letters may hold what stands between a token and its type.
    const token = randomUUID().replace('-', '__')
    this.sessions.set(token, { memberId: member.id, end: this.now() + tokenLifetime * 1000 })
    return token
  }

  close(token: string) {
    this.sessions.delete(token)
  }

  /** The member behind "type__token" or the token alone. */
  memberOf(authorization: string | undefined) {
    const session = this.sessions.get(tokenOf(authorization))
    return session && session.end > this.now() ? this.members.find(session.memberId) : undefined
  }
}
