/*
 * Checks the texts and picture addresses that `watermarkFor` derives from a company's rule and a
 * member.
 */
import { expect, test } from 'vitest'
import type { CurrentUser } from '@/api/records'
import { watermarkFor } from './watermark'

/**
 * The cast allows a member with just the fields that the prefixes read.
 */
const user = {
  name: 'linxiao',
  fullName: '林晓舟',
  organization: { id: '1', name: '应用开发部' },
} as CurrentUser
const textOf = (preType: string, text: string, member = user) =>
  watermarkFor({ examPaper: { preType, text } }, member, file => file).examPaper!.text

// Empty parts are dropped before joining, so type 2 without a text gives "linxiao" with no
// trailing hyphen.
test.each([
  ['0', '内部资料', '内部资料'],
  ['1', '内部资料', '林晓舟-内部资料'],
  ['2', '', 'linxiao'],
  ['3', '内部资料', '林晓舟-应用开发部-内部资料'],
  ['4', '内部资料', 'linxiao-应用开发部-内部资料'],
  ['5', '', '林晓舟-linxiao'],
])('prefix %s with the text "%s" gives "%s"', (preType, text, shown) => {
  expect(textOf(preType, text)).toBe(shown)
})

test('a member without a full name is named by the account', () => {
  expect(textOf('5', '', { ...user, fullName: '' })).toBe('linxiao-linxiao')
  // Both names are empty, so only the organization is left.
  expect(textOf('3', '', { ...user, fullName: '', name: '' })).toBe('应用开发部')
})

test('scopes sent as text are a list, stored pictures get their address', () => {
  // The picture address is only replaced because the file name contains `configId`.
  const rule = { influence: '[]', video: { imageWatermark: { file: 'a.png?configId=1' } } }
  const config = watermarkFor(rule, user, file => `https://files/${file}`)
  expect(config.influence).toEqual([])
  expect(config.video!.imageWatermark!.file).toBe('https://files/a.png?configId=1')
})
