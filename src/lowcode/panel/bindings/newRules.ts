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

/** One group with one condition that is still empty. */
export const newRules = (): ConditionRules => ({ items: [newGroup()], operator: 'and' })

/** Every condition has something to compare with, where its operator wants that. */
export const isComplete = (rules: ConditionRules) =>
  conditionsIn(rules).every(
    ({ dataOperator, rightValue }) =>
      operatorOf(dataOperator)?.isAlone ||
      !(isEmpty(rightValue) || (Array.isArray(rightValue) && !rightValue.length)),
  )
