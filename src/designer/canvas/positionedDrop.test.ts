/*
 * Checks the distances from different corners for one drop, in both reading directions.
 */
import { expect, test } from 'vitest'
import { positionedDropPoint } from './positionedDrop'

const reference = { left: 100, top: 50, width: 375, height: 600 } as DOMRect
const box = { width: 80, height: 40 } as DOMRect
const drop = { clientX: 210, clientY: 90 }

test.each([
  ['left top', false, { x: 100, y: 30 }],
  ['right bottom', false, { x: 195, y: 530 }],
  ['left top', true, { x: 195, y: 30 }],
  ['right top', true, { x: 100, y: 30 }],
])(
  'a box measured from %s stands where it was dropped (right to left: %s)',
  (relativePosition, isRightToLeft, point) => {
    // The left edge lands at 210 - 100 - 10 = 100, which leaves 375 - 100 - 80 = 195 on the right.
    const held = { x: 10, y: 10 }
    expect(positionedDropPoint(drop, { box, reference, held, relativePosition, isRightToLeft })).toEqual(
      point,
    )
  },
)
