/*
 * Covers date columns: a relative custom default becomes a number of milliseconds, and the stored
 * format reaches the cell editor's settings.
 */
import { expect, test } from 'vitest'
import { readDate } from '../../../values/dates'
import { cellNode } from './cellNode'
import { getDefaultValue } from './defaultValue'

const dateColumn = (format: string) => ({
  key: 'due',
  field: { dataType: 'DATE', attrVals: { format } },
  defaultValueType: 'custom' as const,
  customDefaultValue: 'currDate,3,d',
})

test('a date that moves with the clock starts as the day it means', () => {
  const start = getDefaultValue(dateColumn('YEAR_MONTH_DAY'), 'pure', () => ({}) as never)
  expect(typeof start).toBe('number')
  // Hours divided by 24 give a fraction of days. Rounding tolerates less than half a day either
  // way, so the time of the test run matters less.
  const days = readDate(start).diff(new Date(), 'hour') / 24
  expect(Math.round(days)).toBe(3)
})

test('a column of months is edited as months', () =>
  expect(cellNode(dateColumn('MONTH')).compAttr.timeformat).toBe(7))
