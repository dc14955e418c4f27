import AES from 'crypto-js/aes'
import Utf8 from 'crypto-js/enc-utf8'
import ECB from 'crypto-js/mode-ecb'
import Pkcs7 from 'crypto-js/pad-pkcs7'
import { deployment } from './settings/deployment'

const options = { mode: ECB, padding: Pkcs7 }

/** AES with a key of the deployment. ECB mode is weak, but the server and stored records use it. */
export function encrypt(text: string | number, key = deployment.cipherKeys.key): string {
  if (text === '' || text === undefined || text === null) return text
  return AES.encrypt(Utf8.parse(String(text)), Utf8.parse(key), options).toString()
}

/** Throws or returns an empty text if the text cannot be decrypted. */
export function decrypt(text?: string, key = deployment.cipherKeys.key): string {
  if (!text) return ''
  return AES.decrypt(text, Utf8.parse(key), options).toString(Utf8)
}
