/*
 * Checks that handed values reach a parameter by its id or its name, and that returned values get
 * the name this page uses.
 */
import { expect, test } from 'vitest'
import { knownValues, underOldNames, withValues } from './handedParams'

test('a value reaches its parameter, and comes back, though the other page has renamed it', () => {
  const row = { id: 'one', code: '预订编号', dataType: 'SHORT_TEXT', assignType: 1, rightValue: '7' }
  const handed = knownValues([row], {})
  expect(withValues([{ id: 'one', name: '编号' }], handed)).toMatchObject([{ value: '7' }])
  expect(withValues([{ id: 'other', name: '预订编号' }], handed)).toMatchObject([{ value: '7' }])
  const swapped = [
    { id: 'one', name: '甲' },
    { id: 'two', name: '乙' },
  ]
  // The id goes first: 甲 gets 1 through "one", not the 2 under its name.
  expect(withValues(swapped, { one: 1, 乙: 1, two: 2, 甲: 2 })).toMatchObject([{ value: 1 }, { value: 2 }])
  expect(underOldNames([{ id: 'one', code: '编号' }], handed)).toMatchObject({ 编号: '7' })
})
