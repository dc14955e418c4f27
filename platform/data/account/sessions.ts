import { randomUUID } from 'node:crypto'
import type { Table } from '../../core/table'
import type { Member } from '../members'

/** Seconds that a sign-in lasts. */
export const tokenLifetime = 7 * 24 * 3600

/** Who is signed in with which token. */
export class Sessions {
  private sessions = new Map<string, { memberId: string; end: number }>()

  constructor(
    private readonly members: Table<Member>,
    private readonly now: () => number,
  ) {}

  open(member: Member) {
    const token = randomUUID()
    this.sessions.set(token, { memberId: member.id, end: this.now() + tokenLifetime * 1000 })
    return token
  }

  close(token: string) {
    this.sessions.delete(token)
  }

  /** The member behind "type__token" or the token alone. */
  memberOf(authorization: string | undefined) {
    const session = this.sessions.get(authorization?.split('__').pop() ?? '')
    return session && session.end > this.now() ? this.members.find(session.memberId) : undefined
  }
}
