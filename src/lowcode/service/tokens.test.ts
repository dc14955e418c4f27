import { afterEach, expect, test } from 'vitest'
import { dropPageStorage, pageStorage } from '@/commons/device/pageStorage'
import { setVm } from '@/commons/rootView'
import { pageContext } from './tokens'

const login = { authorization: '' }
setVm({ $store: { state: { login } } } as never)
const visit = (query: string) => history.replaceState(null, '', `/#/website/page?${query}`)
const tokens = () => [pageContext().token, pageContext().platformToken]

afterEach(() => {
  login.authorization = ''
  dropPageStorage()
})

test('a token in an address serves guests alone, and only while the tab is open', () => {
  visit('token=theirs&paasToken=platform')
  login.authorization = 'Bearer__own'
  expect(tokens()).toEqual([undefined, undefined])
  login.authorization = ''
  expect(tokens()).toEqual(['theirs', 'platform'])
  visit('')
  expect(tokens()).toEqual(['theirs', 'platform'])
  login.authorization = 'Bearer__own'
  expect(tokens()).toEqual([undefined, undefined])
  login.authorization = ''
  sessionStorage.clear()
  expect(tokens()).toEqual([undefined, undefined])
})

test('what another portal has left on the device is for guests, and goes with a sign-out', () => {
  visit('')
  localStorage.setItem(pageStorage.token, 'portal')
  expect(tokens()[0]).toBe('portal')
  login.authorization = 'Bearer__own'
  expect(tokens()[0]).toBeUndefined()
  login.authorization = ''
  dropPageStorage()
  expect(tokens()[0]).toBeUndefined()
})
