import { createHash } from 'node:crypto'

/** The second supplier's keys of a site. The secret never leaves the server. */
interface VhallKeys {
  appKey: string
  secretKey: string
}

/** By the first label of the site's host; the other sites use the default row. */
const vhallKeyTable: Record<string, VhallKeys> = {
  default: { appKey: '5e1f0c7a9b3d4e68a2c4d6f8091b3d5f', secretKey: '0a1b2c3d4e5f60718293a4b5c6d7e8f9' },
}

export const keysOf = (host = '') => vhallKeyTable[host.split('.')[0]!] ?? vhallKeyTable.default!

const signed = ['account', 'app_key', 'email', 'roomid', 'signedat', 'username'] as const
export type JoinParameters = Record<(typeof signed)[number], string | number>

/** The digest of the secret, each parameter's name and value in the order of the names, and the secret again. */
export function signatureOf(join: JoinParameters, secretKey: string) {
  const text = signed.map(name => `${name}${join[name]}`).join('')
  return createHash('md5')
    .update(secretKey + text + secretKey)
    .digest('hex')
}

/** Was this join signed by the platform? */
export function isSigned(query: Record<string, string>) {
  const keys = Object.values(vhallKeyTable).find(({ appKey }) => appKey === query.app_key)
  return Boolean(keys) && query.sign === signatureOf(query as JoinParameters, keys!.secretKey)
}
