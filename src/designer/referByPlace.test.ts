/*
 * Moves a field into a stage and out again, and checks that references to it from another
 * component of the stage change between kind 2 and kind 5 each time.
 */
import { expect, test } from 'vitest'
import { compNames, type ComponentNode } from '@/lowcode/records/nodes'
import { referByPlace } from './referByPlace'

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
  // Reads through `room` each time, because `referByPlace` puts new objects into its attributes
  // and a `rule` kept from before would be stale.
  const read = () => [room.compAttr.rule.leftField, room.compAttr.text]
  const onPage = [[2, 'way'], '{2,way,方式} {3,way,变量}']
  const inside = stage.compAttr.childList![0]!

  // One comes after the other, and leaves before it.
  referByPlace([way, stage])
  expect(read()).toEqual(onPage)
  inside.push(way)
  referByPlace([stage])
  expect(read()).toEqual([[5, 'way'], '{5,way,方式} {3,way,变量}'])
  // The right value is fixed by `rightValueType: 0`, and the target names an attribute instead of
  // a value, so both keep kind 2.
  expect(room.compAttr).toMatchObject({
    rule: { rightValue: [2, 'way'] },
    target: [2, 'way', 'attr:options'],
  })
  inside.pop()
  referByPlace([way, stage])
  expect(read()).toEqual(onPage)
})
