/*
 * Checks what a copied component takes along: references to components inside the copy follow
 * their new uids, while outside targets, fixed values and kind 3 references stay. A second test
 * covers the renewal of default names.
 */
import { expect, test, vi } from 'vitest'
import type { ComponentNode } from '@/lowcode/records/nodes'
import { columnsOf } from '@/lowcode/values/nodes'
import { renewUids } from './renewUids'

const node = (type: ComponentNode['type'], uid: string, more: object = {}): ComponentNode => ({
  type,
  compName: type === 'layout' ? 'layout' : 'button',
  compAttr: { uid, ...more },
})

test('what points at a component of a copy points at the copy’s own; what only reads the same stays', () => {
  const button = node('base', 'name', {
    text: 'name',
    textI18n: { zhCn: '{2,days,天数} {3,days,变量} {5,amount,数量} name' },
    bindingEvents: [
      {
        eventType: 'click',
        actions: [
          { type: 'setView', target: 'days', value: 'hide' },
          { type: 'setView', target: 'outside', value: 'hide' },
          {
            type: 'setVal',
            setConfig: [
              { code: [2, 'days', 'x'], assignType: 2, rightValue: [3, 'days'] },
              { code: [2, 'days'], assignType: 1, rightValue: [2, 'days'] },
            ],
          },
        ],
      },
    ],
    value: '<input class="ant-tag ant-tag-blue" type="button" value="天数" data-params="2,days">',
  })
  const copy = renewUids(
    node('layout', 'box', { childList: [[button, node('base', 'days'), node('form', 'amount')]] }),
  )
  const [copied, days, amount] = columnsOf(copy)[0]!.map(({ compAttr }) => compAttr)
  // Four new uids and three old ones make seven only if no new uid repeats another or one of these
  // old ones.
  expect(new Set([copy.compAttr.uid, copied!.uid, days!.uid, amount!.uid, 'name', 'days', 'box']).size).toBe(
    7,
  )
  // This text equals the button's old uid, but it is neither a reference nor stored under a key
  // for uids.
  expect(copied!.text).toBe('name')
  // Kind 5 follows as well, because `amount` is a form component and so counts as holding a value.
  expect(copied!.textI18n.zhCn).toBe(`{2,${days!.uid},天数} {3,days,变量} {5,${amount!.uid},数量} name`)
  expect(copied!.value).toContain(`data-params="2,${days!.uid}"`)
  const [hide, other, assign] = copied!.bindingEvents[0].actions
  expect([hide.target, other.target]).toEqual([days!.uid, 'outside'])
  // In the second entry, `assignType: 1` makes the right value fixed, so it keeps `days` although
  // the `code` beside it gets the new uid.
  expect(assign.setConfig).toMatchObject([
    { code: [2, days!.uid, 'x'], rightValue: [3, 'days'] },
    { code: [2, days!.uid], rightValue: [2, 'days'] },
  ])
})

test('a copy is told from what it was copied from, unless somebody has named that', () => {
  // A constant random number makes the new default name predictable.
  vi.spyOn(Math, 'random').mockReturnValue(0.5)
  const named = (label: string) =>
    renewUids({ ...node('base', 'one', { label }), title: '按钮' }).compAttr.label
  // The title followed by exactly four digits is a default name and gets a new number. The other
  // label does not begin with the title, so it is kept.
  expect(named('按钮0379')).toBe('按钮5000')
  expect(named('取消')).toBe('取消')
})
