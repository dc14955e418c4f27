/*
 * Checks each side that `placeHelp` can choose except the left, and both alignments below the
 * icon, on a page of 390 by 844 pixels.
 */
import { expect, it } from 'vitest'
import { placeHelp } from './placeHelp'

const page = { left: 0, top: 0, right: 390, bottom: 844, width: 390, height: 844 }
const icon = (left: number, top: number) => ({
  left,
  top,
  right: left + 16,
  bottom: top + 16,
  width: 16,
  height: 16,
})
const text = (width: number, height: number) => ({ ...icon(0, 0), width, height })

// In the fourth case 128 pixels remain below, too few for 210, but 354 remain to the right.
it.each([
  ['below its icon', icon(187, 300), text(200, 60), 'bottom'],
  ['from the near edge on', icon(10, 300), text(200, 60), 'bottom-start'],
  ['up to the near edge', icon(370, 300), text(200, 60), 'bottom-end'],
  ['beside it at the foot of the page', icon(20, 700), text(200, 200), 'right'],
  ['above it where nothing else has room', icon(187, 800), text(300, 60), 'top'],
])('help stands %s', (_, at, content, placement) => expect(placeHelp(page, at, content)).toBe(placement))
