/*
 * Checks how stored styles are completed for several kinds of components. `completeStyle` returns
 * nothing and changes the node, so each test keeps its nodes and reads them again afterwards.
 */
import { expect, test } from 'vitest'
import type { ComponentNode } from '../records/nodes'
import { completeStyle } from './defaultStyle'

/**
 * The style is empty but present, because without a style object `completeStyle` would do nothing.
 * `more` replaces whole top-level fields.
 */
const node = (compName: string, more: Partial<ComponentNode> = {}): ComponentNode => ({
  type: 'form',
  compName,
  compAttr: { uid: 'one', styleConfig: {} },
  ...more,
})

test('an empty style gets the defaults of its component', () => {
  const [text, placed, picture, phonePicture] = [
    node('text-content'),
    node('position-container'),
    node('app-picture'),
    node('app-picture', { client: 1 }),
  ]
  for (const one of [text, placed, picture, phonePicture]) completeStyle(one)
  expect(text.compAttr.styleConfig!.size!.width).toMatchObject({ value: 12, unit: 'box-count' })
  expect(placed.compAttr.styleConfig!.size!.width).toMatchObject({ value: 100, unit: 'px' })
  expect(picture.compAttr.styleConfig!.font).toBeUndefined()
  // The same picture keeps its font only with `client: 1`.
  expect(phonePicture.compAttr.styleConfig!.font).toBeDefined()
})

test('fields can be drawn in two ways, switches in two of their own', () => {
  const [input, toggle] = ['input', 'switch'].map(name => node(name, { categoryLabel: '录入组件' }))
  for (const one of [input!, toggle!]) completeStyle(one)
  expect([input, toggle].map(one => one!.compAttr.styleConfig!.styleSwitch!.value)).toEqual([1, 4])
})
