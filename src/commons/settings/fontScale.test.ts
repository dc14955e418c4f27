import { expect, test } from 'vitest'
import { rootFontSize } from './fontScale'

test.each([
  { screen: [375, 667], size: 23.4375 },
  { screen: [414, 896], size: 24.9046875 },
  { screen: [1024, 1366], size: 38.5 },
  { screen: [800, 600], size: 25 },
])('a screen of $screen has a root font of $size px', ({ screen: [width, height], size }) => {
  expect(rootFontSize({ width: width!, height: height!, maxWidth: 640, dpr: 1 })).toBe(size)
})
