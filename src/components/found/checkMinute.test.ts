/*
 * Checks that hours or minutes of zero are left out.
 */
import { expect, test } from 'vitest'
import { checkMinute } from './checkMinute'

test.each([
  [0, ''],
  [45, '45min'],
  [60, '1h'],
  [125, '2h5min'],
])('%i minutes are "%s"', (minutes, text) => expect(checkMinute(minutes)).toBe(text))
