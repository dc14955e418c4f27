import { randomBytes } from 'node:crypto'

const lifetime = 5 * 60_000

/** Codes that messengers give for their members: each signs in once, within five minutes. */
export class MessengerCodes {
  private codes = new Map<string, { memberId: string; until: number }>()

  constructor(private readonly now: () => number) {}

  issue(memberId: string) {
    const code = randomBytes(12).toString('hex')
    this.codes.set(code, { memberId, until: this.now() + lifetime })
    return code
  }

  use(code: string | undefined) {
    const known = this.codes.get(code ?? '')
    this.codes.delete(code ?? '')
    return known && known.until > this.now() ? known.memberId : undefined
  }
}

/** Sign-ins of computers that wait for a phone: the member's token, once one has confirmed. */
export type PcSignIns = Map<string, { token?: string; until: number }>
