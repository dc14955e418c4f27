// First, as it brings the text form that the others expect to be there.
import TripleDES from 'crypto-js/tripledes'
import Utf8 from 'crypto-js/enc-utf8'
import ECB from 'crypto-js/mode-ecb'
import { deployment } from '@/commons/settings/deployment'

/** Portals cipher with DES, which takes eight bytes of the key: that is triple DES with the same key three times. */
const key = () => Utf8.parse(deployment.ticketKey.slice(0, 8).repeat(3))

/** Throws when the text is no ciphertext. */
export function decode(text: string): string {
  const plain = TripleDES.decrypt(text, key(), { mode: ECB }).toString(Utf8)
  if (!plain) throw new Error('No ticket')
  return plain
}
export const encode = (text: string) =>
  text && TripleDES.encrypt(Utf8.parse(text), key(), { mode: ECB }).toString()
