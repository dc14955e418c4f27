/*
 * Checks how conditions compare values by data type, how groups combine them, and how the result
 * decides whether a component is hidden. The helpers build rules and matching variables from short
 * tuples, so that a case states only its values, operator and type.
 */
import { expect, it } from 'vitest'
import type { ConditionGroup, ConditionItem, ConditionRules, Connector } from '../records/conditions'
import { evaluateConditionRules, evaluateItemRules } from './conditions'
import { isCompHidden } from './visibility'

type Item = [left: unknown, operator: string, right?: unknown, dataType?: string]

/**
 * Puts all items into one group, which gets the `operator` parameter; the outer level stays "and".
 * The left value isn't part of the rules: an item refers to it by its index, as f0, f1 and so on.
 */
const rules = (items: Item[], operator: Connector = 'and'): ConditionRules => ({
  operator: 'and',
  items: [
    {
      id: 'g',
      operator,
      items: items.map(([, dataOperator, rightValue, dataType], index): ConditionItem => ({
        id: String(index),
        leftField: [5, `f${index}`],
        leftFieldAttr: { dataType },
        dataOperator,
        rightValue,
        rightValueType: 0,
      })),
    },
  ],
})
/**
 * Stores the left values under the same f0, f1 names that `rules` refers to, so both must number
 * the items alike.
 */
const holds = (items: Item[], operator?: Connector) =>
  evaluateConditionRules({
    partVariable: Object.fromEntries(items.map(([left], index) => [`f${index}`, left])),
    rules: rules(items, operator),
  })

// The type decides the comparison: as text "10" would sort before "9". Checked options are equal
// in any order, 0 is not null, and an unknown operator is false even for equal sides.
it.each<[...Item, boolean]>([
  ['10', 'gt', '9', 'INTEGER', true],
  ['10', 'eq', 10, 'INTEGER', true],
  [undefined, 'lt', 3, 'INTEGER', false],
  ['2026-03-01', 'gt', '2026-02-28 10:00', 'DATE', true],
  ['09:30', 'lte', '9:30', 'TIME', true],
  ['true', 'eq', true, 'LOGICAL', true],
  [undefined, 'notEq', true, 'LOGICAL', true],
  ['b,a', 'eq', 'a,b', 'CHECK', true],
  ['a,b', 'contains', 'b', 'CHECK', true],
  ['ab', 'contains', 'b', 'SHORT_TEXT', true],
  ['a', 'in', 'a,c', 'RADIO', true],
  ['', 'in', 'a,c', 'RADIO', false],
  ['d', 'notIn', 'a,c', 'RADIO', true],
  [[], 'isNull', undefined, 'ARRAY', true],
  [0, 'notNull', undefined, 'INTEGER', true],
  ['x', 'unknown', 'x', 'SHORT_TEXT', false],
])('%j %s %j as %s: %s', (left, operator, right, dataType, expected) =>
  expect(holds([[left, operator, right, dataType]])).toBe(expected),
)

it('joins conditions as the group says; no condition holds nothing', () => {
  const mixed: Item[] = [
    [1, 'eq', 1, 'INTEGER'],
    [1, 'eq', 2, 'INTEGER'],
  ]
  expect(holds(mixed)).toBe(false)
  expect(holds(mixed, 'or')).toBe(true)
  // An empty list is false even under "and", where `every` would give true.
  expect(holds([])).toBe(false)
  expect(evaluateItemRules({ context: {}, rules: null, leftItemData: { id: 1 } })).toBe(false)
})

it('joins the groups within a group as that one says', () => {
  // Each call of `rules` numbers from zero, so both groups read f0 and one variable serves them.
  const yes = rules([[1, 'eq', 1, 'INTEGER']]).items[0]!
  const no = rules([[1, 'eq', 2, 'INTEGER']]).items[0]!
  const within = (...items: ConditionGroup['items']) =>
    evaluateConditionRules({
      partVariable: { f0: 1 },
      rules: { operator: 'and', items: [{ id: '', operator: 'and', items }] },
    })
  // A group may mix groups and conditions. Here `no` fails, but the condition 1 = 1 satisfies the
  // "or".
  const either: ConditionGroup = { id: '', operator: 'or', items: [no, ...yes.items] }
  expect(within(...yes.items, either)).toBe(true)
  expect(within(yes, no)).toBe(false)
  // An empty inner group counts as false and so fails the "and" around it.
  expect(within(yes, { id: '', operator: 'and', items: [] })).toBe(false)
})

it('shows a component by its own state, by rules, or by that of its card', () => {
  // The rule holds if f0 is 1; the empty left value is not used, as `data` supplies f0.
  const node = (operator: string) => ({
    compAttr: { uid: 'u', operator, dynamicShowRules: rules([['', 'eq', 1, 'INTEGER']]) },
  })
  const data = (f0: number) => () => ({ partVariable: { f0 } })
  const card = (state: string) => ({ index: 0, operators: [{ u: state }] })
  expect(isCompHidden(node('hide'), data(1))).toBe(true)
  // The state in the card's row replaces the component's own "edit".
  expect(isCompHidden(node('edit'), data(1), card('hide'))).toBe(true)
  // With "dynamicShow" the rules decide, and the card's "hide" has no effect.
  expect(isCompHidden(node('dynamicShow'), data(1), card('hide'))).toBe(false)
  expect(isCompHidden(node('dynamicShow'), data(2))).toBe(true)
  // Missing rules hold nothing, so "dynamicShow" hides the component and "dynamicHide" leaves it
  // visible.
  expect(isCompHidden({ compAttr: { uid: 'u', operator: 'dynamicShow' } }, data(1))).toBe(true)
  expect(isCompHidden({ compAttr: { uid: 'u', operator: 'dynamicHide' } }, data(1))).toBe(false)
})
