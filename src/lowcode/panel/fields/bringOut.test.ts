/*
 * Runs `bringOut` on three kinds of components and checks which of their own settings move to the
 * component.
 */
import { expect, it } from 'vitest'
import { compNames, type ComponentNode } from '../../records/nodes'
import { bringOut } from './bringOut'

// Without an own `required`, the pictures keep the component's 0. Files have no start value to
// move to, so their default stays in `customDetail`.
it.each<[string, object, object]>([
  [
    compNames.richText,
    { required: 1, defaultValue: '概述', maxLength: 9 },
    { required: 1, value: '概述', typeOfValue: 'value', customDetail: { maxLength: 9 } },
  ],
  [
    compNames.pictures,
    { defaultValue: 'a', picType: 0 },
    { required: 0, avatar: { id: 'a' }, typeOfValue: 'value', customDetail: { picType: 0 } },
  ],
  [compNames.files, { required: 2, defaultValue: 'a' }, { required: 2, customDetail: { defaultValue: 'a' } }],
])(
  'what older pages keep inside the own settings of %s stands where its panel writes',
  (compName, own, read) => {
    const compAttr = { uid: 'one', required: 0, ruleType: 'customDetail', customDetail: own }
    bringOut({ compName, compAttr } as unknown as ComponentNode)
    // Spreading the result into the expectation limits the comparison to the keys in `read`.
    expect(compAttr).toEqual({ ...compAttr, ...read })
  },
)
