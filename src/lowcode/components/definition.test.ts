/*
 * Checks the definitions of all configured components against new and nearly empty nodes, then the
 * button's messages in detail. Nodes pass through `readNode` before a check, so that absent
 * attributes have their defaults.
 */
import { expect, test } from 'vitest'
import { configuredComponents, definitionOf } from '../page/components'
import { readNode } from '../stored/readStored'
import type { ComponentNode } from '../records/nodes'

/**
 * `compAttr` comes last, so a test can override the uid and the title.
 */
const node = (type: ComponentNode['type'], compName: string, compAttr: object): ComponentNode => ({
  type,
  compName,
  compAttr: { uid: 'one', label: '一', ...compAttr },
})

test('every component has a description that a new node can be made from', async () => {
  for (const { type, compName, defaults, definition } of configuredComponents) {
    const { default: described } = await definition()
    // The clone keeps the shared defaults unchanged; `fresh` wins over `defaults`, as for a new
    // node.
    const fresh = node(type, compName, structuredClone({ ...defaults, ...described.fresh }))
    expect(described.title, compName).toBeTruthy()
    expect(() => described.texts(fresh), compName).not.toThrow()
    expect(() => described.data?.(fresh), compName).not.toThrow()
    // With nothing but a uid the title is missing, so each check must return a message. A
    // definition without `check` fails here too, since undefined matches no pattern.
    expect(
      described.check?.(readNode({ ...fresh, compAttr: { uid: 'one' } }), {} as never),
      compName,
    ).toMatch(/组件标题|组件名称|未绑定接口/)
  }
})

test('what is missing is named; absent attributes count as their defaults', async () => {
  const button = node('base', 'button', {
    text: '借',
    bindingEvents: [{ eventType: 'click', actions: [{}] }],
  })
  const { check } = (await definitionOf(button))!
  const faultWith = (compAttr: object) =>
    check!(readNode({ ...button, compAttr: { ...button.compAttr, ...compAttr } }), {} as never)
  // The absent `requiredText` passes, whereas the empty one below is reported.
  expect(faultWith({ required: 1 })).toBeUndefined()
  expect(faultWith({ text: '' })).toBe('【一】【按钮文本】不可为空')
  expect(faultWith({ required: 1, requiredText: '' })).toBe('【一】【确认框文案】不可为空')
  // The same width of 0 is accepted for "fashion" but reported for "defaultcontracted".
  expect(faultWith({ size: 'custom', type: 'fashion', btnWidth: 0 })).toBeUndefined()
  expect(faultWith({ size: 'custom', type: 'defaultcontracted', btnWidth: 0 })).toContain('自定义宽')
})
