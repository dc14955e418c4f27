/*
 * Checks that references change only if a move alters whether two components share the records of
 * a list or stage. Each test calls `keepReferences` before the move and the returned function
 * after it. In the references, 2 stands for the page's data and 5 for the shared record.
 */
import { expect, test } from 'vitest'
import { compNames, type ComponentNode } from '@/lowcode/records/nodes'
import { keepReferences } from './keepReferences'

const node = (type: ComponentNode['type'], uid: string, more: object = {}): ComponentNode => ({
  type,
  compName: uid,
  compAttr: { uid, ...more },
})

test('a field is found in the record of its stage by what stands there with it, by others in the page’s data', () => {
  const way = node('form', 'way')
  const room = node('form', 'room', {
    rule: { leftField: [2, 'way'], rightValue: [2, 'way'], rightValueType: 0 },
    text: '{2,way,方式} {3,way,变量}',
    target: [2, 'way', 'attr:options'],
  })
  const stage: ComponentNode = {
    ...node('layout', 'stage', { childList: [[node('layout', 'columns', { childList: [[room]] })]] }),
    compName: compNames.stage,
  }
  const read = () => [room.compAttr.rule.leftField, room.compAttr.text]
  const onPage = [[2, 'way'], '{2,way,方式} {3,way,变量}']
  const inside = stage.compAttr.childList![0]!

  // Moves `way` into the stage and out again.
  const page = [way, stage]
  let renew = keepReferences(page)
  // Nothing has moved yet, so nothing may change.
  renew()
  expect(read()).toEqual(onPage)
  // Takes `way` off the page's top level and puts it next to `room` inside the stage.
  inside.push(...page.splice(0, 1))
  renew()
  expect(read()).toEqual([[5, 'way'], '{5,way,方式} {3,way,变量}'])
  // `target` refers to an attribute of `way` and not to its value, so it stays.
  expect(room.compAttr).toMatchObject({
    rule: { rightValue: [2, 'way'] },
    target: [2, 'way', 'attr:options'],
  })
  // The state before the move must be taken again. The first function still compares with `way`
  // outside the stage and would see no difference now.
  renew = keepReferences(page)
  page.push(inside.pop()!)
  renew()
  expect(read()).toEqual(onPage)
})

test('what nobody moves stays: records of a list may have a field that is called like a component', () => {
  const title = node('form', 'title')
  const list: ComponentNode = {
    ...node('layout', 'list', { childList: [[node('base', 'text', { text: '{5,title,标题}' })]] }),
    compName: compNames.cardList,
  }
  const other = node('form', 'other')
  const page = [title, list, other]
  const before = JSON.stringify(list)
  const renew = keepReferences(page)
  // Changes the order, but no component enters or leaves the list.
  page.reverse()
  renew()
  expect(JSON.stringify(list)).toBe(before)
})
