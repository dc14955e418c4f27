import { expect, test } from 'vitest'
import { handOverAddress, pcSiteAddress } from './addresses'
import { decode, encode } from './desCipher'
import { decodedAgain, isPhone, queryValue, readState } from './query'
import { returnAddress } from './relay'
import { cacheLoginState, isLoggedIn } from './stored'

test('a state names the company and the page; the client gets it whole', () => {
  expect(readState('c1,/study/course/detail/7@from=msg')).toEqual({
    companyId: 'c1',
    modulePath: '/study/course/detail/7&from=msg',
  })
  expect(readState('c1')).toEqual({ companyId: 'c1', modulePath: '' })
  expect(handOverAddress('/client#', 'message/details/9')).toBe(
    '/client#/qrScan?autoPath=message%2Fdetails%2F9',
  )
  expect(queryValue('name', '?name=%u6797%20x+y&name=2')).toBe('林 x+y')
  expect(['c1%2C%2Fhome', 'c1,/search?q=100%'].map(decodedAgain)).toEqual(['c1,/home', 'c1,/search?q=100%'])
})

const reply = { access_token: 'a', token_type: 'Bearer', expires_in: 60, userid: '1', company_name: '' }
const token = '#/access_token=a&token_type=Bearer&expires_in=60'
test.each([
  [
    'the messenger page',
    { state: '/home', isWhole: true, isChinese: true },
    `https://pc.example/${token}&state=/home&lang=cn`,
  ],
  ['a portal', {}, `//pc.example${token}`],
])('%s hands over to the site of the company', (_name, form, address) =>
  expect(pcSiteAddress({ ...reply, company_domain: 'pc.example' }, form)).toBe(address),
)

test('an earlier sign-in is found whole, whatever letters its token has', () => {
  const kept = { ...reply, access_token: 'a__b_', company_domain: 'pc.example' }
  cacheLoginState(kept, { companyId: 'c1' })
  expect(isLoggedIn({ companyId: 'c1' })).toEqual(kept)
  expect(isLoggedIn({ companyId: 'c2' })).toBeUndefined()
  localStorage.setItem('cacheLoginData', 'null')
  expect(isLoggedIn({ companyId: 'c1' })).toBeUndefined()
})

test('tickets are Base64, as portals and server write them', () => {
  expect(encode('linxiao')).toMatch(/=$/)
  expect(decode(encode('portal&林晓舟'))).toBe('portal&林晓舟')
  expect(() => decode('no ticket')).toThrow()
})

test('a phone is known by its browser', () =>
  expect(['x iPhone', 'Android 14', '', 'Windows NT 10.0'].map(isPhone)).toEqual([true, true, true, false]))

test.each([
  ['https://a.example/in', 'c', 's', 'https://a.example/in?&code=c&state=s'],
  [
    'https%3A%2F%2Fa.example%2Fin?x=1',
    'c',
    '%E6%9E%97%26',
    'https://a.example/in?x=1&code=c&state=%E6%9E%97%26',
  ],
  ['https://evil.example/https://a.example', 'c', '', undefined],
  ['', 'c', '', undefined],
])('the relay returns to %s', (redirect, code, state, address) =>
  expect(returnAddress(redirect, code, state, ['https://a.example'])).toBe(address),
)
