import type { Platform } from '../../types'
import { systemAPI } from '../../../src/api/system'
import { decipher } from '../../core/cipher'
import { hashPassword } from '../../data/members'

/** How long a right password counts for what is paid. */
const trustedFor = 10 * 60_000

/** Who pays proves to be the member: once, then it counts for some minutes. */
export function identity({ get, put, data, now }: Platform) {
  get(systemAPI.identityNeedCheck, ({ member }) => (data.provenUntil.get(member.id) ?? 0) > now())
  put(systemAPI.pswCheck, ({ member, form }) => {
    const status = hashPassword(decipher(String(form.accessSecret ?? ''))) === member.passwordHash
    if (status) data.provenUntil.set(member.id, now() + trustedFor)
    return { status }
  })
}
