/*
 * Checks that names generated for fields stay distinct and can be computed with, and that stored
 * formulas are matched to fields by their target path.
 */
import { expect, test } from 'vitest'
import { computeFormula, stripFormulaTags, unknownNames } from '../../../values/formula'
import { formulaFields, leavesOf, presentExpression } from './formulaFields'

/**
 * The two values differ only in a sign that formula names can't keep as it is. Each sign becomes
 * its code in base 36: "-" is 45, so 19, and "_" is 95, so 2n. The names are v2$my_19_loans and
 * v2$my_2n_loans.
 */
const options = [
  {
    value: 2,
    label: '组件对象',
    children: [
      { value: 'my-loans', label: '借阅数' },
      { value: 'my_loans', label: '续借数' },
    ],
  },
]
const [loans, extended] = leavesOf(formulaFields(options))

test('each value reaches a formula under a name of its own that it can read', () => {
  expect(loans!.dataName).not.toBe(extended!.dataName)
  const formula = stripFormulaTags(`${loans!.value} - ${extended!.value}`)
  expect(computeFormula(formula, { [loans!.dataName]: 5, [extended!.dataName]: 2 })).toBe(3)
  expect(unknownNames(`${formula} + 本`, [loans!.dataName, extended!.dataName])).toEqual(['本'])
})

test('a stored formula finds its values by what it points at, and names those that are gone', () => {
  // No current field is named "old", so only the path in code can lead to one.
  const stored = (uid: string) => ({
    assignmentExpression: '@component##old##+@component##old##',
    refrenceVars: [{ code: [2, uid], dataName: 'old', label: '旧数' }],
  })
  expect(presentExpression(stored('my-loans'), [loans!])).toBe(`${loans!.value}+${loans!.value}`)
  expect(presentExpression(stored('gone'), [loans!])).toBe('【该数据不存在(旧数)】+【该数据不存在(旧数)】')
})
