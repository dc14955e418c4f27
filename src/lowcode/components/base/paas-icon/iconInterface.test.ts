/*
 * Checks how a script's changes to an icon affect the value set by an event.
 */
import { expect, test } from 'vitest'
import type { ComponentNode } from '../../../records/nodes'
import { iconInterface } from './iconInterface'

test('a script changes the look of an icon; another icon replaces the one that an event has set', () => {
  const compAttr = { uid: 'one', value: 'bell', iconInfo: { type: 'smile', fontSize: '32px' } }
  const icon = iconInterface({ type: 'base', compName: 'paas-icon', compAttr } as ComponentNode)
  icon.setIconOption({ color: '#f00' })
  // The type stayed "smile", so the event's icon is kept.
  expect(compAttr.value).toBe('bell')
  icon.setIconOption({ type: 'star' })
  expect(compAttr.value).toBe('')
  // The earlier colour and size survive the new type; `theme` was never stored and comes from
  // `newIcon`.
  expect(icon.getIconOption()).toEqual({
    type: 'star',
    theme: 'outlined',
    color: '#f00',
    fontSize: '32px',
  })
})
