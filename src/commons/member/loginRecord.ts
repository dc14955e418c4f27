import { decrypt, encrypt } from '../cipher'
import { startPlugin } from '../plugin/plugins'
import { storageKeys } from '../device/storageKeys'
import { dropCopy, keepCopy, readCopy } from '../device/keepCopy'

/** The last sign-in: who, how and on which device. Never the password. */
export interface LocalUserInfo {
  _uname: string
  _upwd: string
  _companyname: string
  PASSWORD_TYPE: string
  displayDynamic: boolean | ''
  userid: string
  terminal?: string
  system?: string
  client_id?: number | string
}

const key = storageKeys.login.CACHE_LOGIN_KEY

function parsed(read: () => string): LocalUserInfo | undefined {
  try {
    const record = JSON.parse(read())
    return record && typeof record === 'object' ? { ...record, _upwd: '' } : undefined
  } catch {
    return undefined
  }
}

/**
 * The stored record. The client encrypts it, the sign-in pages of messengers write plain JSON. Any other text is returned
 * as it is.
 */
export function getLocalUserInfo(): LocalUserInfo | string | undefined {
  const text = readCopy(key)
  if (!text) return undefined
  return parsed(() => decrypt(text)) ?? parsed(() => text) ?? text
}

/** One field of the stored record, if it is a record. */
export function localUserField<K extends keyof LocalUserInfo>(field: K): LocalUserInfo[K] | undefined {
  const record = getLocalUserInfo()
  return typeof record === 'object' ? record[field] : undefined
}

export function setLocalUserInfo(record?: LocalUserInfo) {
  if (record && Object.keys(record).length) keepCopy(key, encrypt(JSON.stringify({ ...record, _upwd: '' })))
  else dropCopy(key)
  startPlugin('storageSaveNativeCache')
}
