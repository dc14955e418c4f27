import type { ConditionGroup, ConditionItem, ConditionRules } from '../../records/conditions'
import { genUniqueId } from '../../values/baseUtils'
import { conditionsIn } from '../../values/conditions'
import { isEmpty } from '../../values/paths'
import { operatorOf } from '../../values/operators'

export const newCondition = (): ConditionItem => ({
  id: genUniqueId(),
  leftField: null,
  leftFieldAttr: {},
  dataOperator: undefined,
  rightValue: undefined,
  rightValueType: 1,
})

export const newGroup = (): ConditionGroup => ({
  id: genUniqueId(),
  items: [newCondition()],
  operator: 'and',
})

/** A group with one empty condition. */
export const newRules = (): ConditionRules => ({ items: [newGroup()], operator: 'and' })

/** True if every condition has an operator and, if the operator needs one, a value. */
export const isComplete = (rules: ConditionRules) =>
  conditionsIn(rules).every(
    ({ dataOperator, rightValue }) =>
      operatorOf(dataOperator)?.isAlone ||
      !(isEmpty(rightValue) || (Array.isArray(rightValue) && !rightValue.length)),
  )
