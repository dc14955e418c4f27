/*
 * Checks the addresses in a class's two codes on both kinds of site, and that `linkValues` finds
 * the ids in them again.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { setVm } from '@/commons/rootView'
import { linkValues } from '@/commons/scan/dispatch'
import { classReportQrUrl, classSignQrUrl } from './codes'

/**
 * Kept before the tests overwrite the global, so that `afterEach` can put it back.
 */
const { _domain_ } = window
beforeEach(() => {
  window._domain_ = 'https://site/app/wechat/'
  setVm({ global: { currentUser: { rootOrganization: { id: '44' } } } } as never)
})
afterEach(() => void (window._domain_ = _domain_))

test('codes name the class, the sign-in and its stamp', () => {
  expect(classSignQrUrl('11', '22', '33')).toBe(
    'https://site//app/wechat/#/qrScan?signId=11&timeStamp=33&businessId=22&businessType=8&organization=44',
  )
  expect(classReportQrUrl('22')).toBe(
    'https://site//app/wechat/#/qrScan?&businessId=22&businessType=9&organization=44',
  )
})

test('on a site that companies share, both codes still tell what they are for', () => {
  window._domain_ = 'https://site/saas/seven/app/wechat/'
  const sign = classSignQrUrl('11', '22', '33')
  // Type 6 serves both codes on a shared site, and `businessId` is the sign-in's id here. The
  // class therefore needs a `classId` of its own.
  expect(sign).toContain('https://site/saas/seven/app/wechat/#/qrScan?businessId=11&businessType=6&')
  expect(linkValues(sign)).toMatchObject({ signId: '11', classId: '22', timeStamp: '33' })
  expect(linkValues(classReportQrUrl('22'))).toMatchObject({ businessId: '22', classId: '22' })
})
