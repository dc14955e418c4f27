/*
 * Checks label tables against the Chinese texts; `speak` must come first, as each call looks its
 * labels up anew.
 */
import { expect, it } from 'vitest'
import zh from 'virtual:texts/zh_cn'
import { speak } from '../texts/i18n'
import * as mapper from './mapper'

it('labels numbers in the current language', () => {
  speak('zh_cn', zh)
  expect(mapper.shareType()).toMatchObject({ 1: '【课程】', 7: '【APP】' })
  expect(mapper.businessType()).not.toHaveProperty('9')
  expect(mapper.businessType()[10]).toEqual(mapper.businessType()[4])
  expect(mapper.filterType()[0]).toEqual({ id: undefined, name: '全部' })

  const numbers = mapper.researchChineseNum()
  expect([numbers.length, numbers[0], numbers.at(-1)]).toEqual([20, '一', '二十'])

  // 7 is the literal "APP", not a text key, so its label needs no loaded texts.
  speak('zh_cn', {})
  expect(mapper.shareType()[7]).toBe('【APP】')
})
