/*
 * Checks that choosing another reference corner recalculates the offsets of an absolutely placed
 * box from the free space around it.
 */
import { expect, test } from 'vitest'
import { reactive } from 'vue'
import type { StyleConfig } from '@/lowcode/records/styles'
import { styleFields } from './styleFields'

test('a placed box that is measured from another corner stays where it stands', () => {
  const owner = reactive<{ styleConfig: StyleConfig }>({
    styleConfig: { position: { x: 30, y: 40, relativePosition: 'left top' } },
  })
  const { corner } = styleFields(owner, () => ({ width: 275, height: 600 }))
  corner.value = 'right bottom'
  expect(owner.styleConfig.position).toEqual({ x: 245, y: 560, relativePosition: 'right bottom' })
  // Top and bottom alone swap here: y becomes 600 - 560 = 40, while x keeps 245.
  corner.value = 'right top'
  expect(owner.styleConfig.position).toEqual({ x: 245, y: 40, relativePosition: 'right top' })
})
