import { randomInt } from 'node:crypto'

const lifetime = 5 * 60_000
const mostTries = 5

interface Issued {
  code: string
  time: number
  tries: number
}

/** Codes that prove something once: each lives five minutes and bears five tries. */
export class OneTimeCodes {
  private issued = new Map<string, Issued>()

  constructor(
    private readonly now: () => number,
    private readonly alphabet = '0123456789',
    private readonly length = 6,
  ) {}

  /** A new code for this purpose; the one before no longer counts. */
  issue(purpose: string) {
    const code = Array.from({ length: this.length }, () => this.alphabet[randomInt(this.alphabet.length)])
    this.issued.set(purpose, { code: code.join(''), time: this.now(), tries: 0 })
    return code.join('')
  }

  /** The code that would be right now, for tests. */
  peek(purpose: string) {
    return this.issued.get(purpose)?.code
  }

  /** Takes the code when it is right. */
  use(purpose: string, code: unknown): boolean {
    const issued = this.issued.get(purpose)
    if (!issued) return false
    const isAlive = this.now() - issued.time < lifetime && issued.tries++ < mostTries
    const isRight = isAlive && String(code).toLowerCase() === issued.code.toLowerCase()
    if (isRight || !isAlive) this.issued.delete(purpose)
    return isRight
  }
}
