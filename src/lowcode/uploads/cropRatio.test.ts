/*
 * Checks the size of the first crop box for several ratios, and which of a field's two ratios
 * counts.
 */
import { expect, test } from 'vitest'
import { cropSettings, fixedRatioOf } from './cropRatio'

// The larger side picks the pixels per unit: 21 is within 25, so 20 per unit gives 420 by 180. 60
// is beyond the last bound and falls back to 5.
test.each([
  ['custom', undefined, 200, 200],
  ['1:1', 1, 200, 200],
  ['3:2', 1.5, 300, 200],
  ['16:9', 16 / 9, 320, 180],
  ['21:9', 21 / 9, 420, 180],
  ['60:1', 60, 300, 5],
])('the first box of %s', (text, ratio, width, height) => {
  expect(cropSettings(text)).toEqual({ ratio, width, height })
})

test('a field fixes the ratio that its kind names, if it is one', () => {
  const ratios = { fixedCropperRadio: '4:3', customCropperRadio: '21:9' }
  expect(fixedRatioOf({ cropperRadioType: 'fixed', ...ratios })).toBe('4:3')
  expect(fixedRatioOf({ cropperRadioType: 'custom', ...ratios })).toBe('21:9')
  expect(fixedRatioOf({ cropperRadioType: 'custom', customCropperRadio: 'wide' })).toBeUndefined()
})
