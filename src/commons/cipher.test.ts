/*
 * Checks that encryption can be reversed, with numbers treated as their text, and that the login
 * record in local storage survives a round trip except for its password.
 */
import { afterEach, expect, test } from 'vitest'
import { decrypt, encrypt } from './cipher'
import { getLocalUserInfo, setLocalUserInfo, type LocalUserInfo } from './member/loginRecord'

const record = { _uname: 'linxiao', _upwd: 'secret', userid: 'member-01' } as LocalUserInfo

afterEach(() => localStorage.clear())

test('texts come back from their cipher text', () => {
  for (const text of ['', 'abc', '柏岭网络学院', '{"a":1}']) expect(decrypt(encrypt(text))).toBe(text)
  expect(encrypt(999)).toBe(encrypt('999'))
})

test('the login record is kept enciphered and without its password', () => {
  setLocalUserInfo(record)
  expect(localStorage.getItem('cache_login_key')).not.toContain('linxiao')
  expect(getLocalUserInfo()).toEqual({ ...record, _upwd: '' })

  // A record stored as plain JSON must still be readable, and its password is blanked there too.
  localStorage.setItem('cache_login_key', JSON.stringify(record))
  expect(getLocalUserInfo()).toEqual({ ...record, _upwd: '' })

  setLocalUserInfo()
  expect(getLocalUserInfo()).toBeUndefined()
})
