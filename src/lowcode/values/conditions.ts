import type { ConditionItem, ConditionRules, Connector } from '../records/conditions'
import { dataKinds } from '../records/references'
import { getI18nText } from '../texts'
import { familyOf, operatorOf } from './operators'
import { follow } from './paths'
import { getDataObjectValue, type DataContext } from './references'

type Read = (reference: unknown) => unknown

function holdsItem(item: ConditionItem, readLeft: Read, readRight: Read) {
  const operator = operatorOf(item.dataOperator)
  if (!operator || !item.leftField?.length) return false
  const isFixed = item.rightValueType === 0
  const isTranslated = isFixed && !['in', 'notIn'].includes(operator.code) && item.rightValueI18n?.i18nKey
  const right = isTranslated
    ? getI18nText(item.rightValueI18n)
    : isFixed
      ? item.rightValue
      : readRight(item.rightValue)
  return operator.holds(readLeft(item.leftField), right, familyOf(item.leftFieldAttr?.dataType))
}

/** Nothing joined is nothing asked, and so does not hold. */
function join<T>(connector: Connector, parts: readonly T[] | undefined, holds: (part: T) => boolean) {
  if (!parts?.length) return false
  return connector === 'or' ? parts.some(holds) : parts.every(holds)
}

const evaluate = (rules: Partial<ConditionRules> | null | undefined, readLeft: Read, readRight: Read) =>
  join(rules?.operator ?? 'and', rules?.items, group =>
    join(group.operator, group.items, item => holdsItem(item, readLeft, readRight)),
  )

/** Whether a record of conditions holds over the page's data. */
export function evaluateConditionRules({
  rules,
  ...context
}: DataContext & { rules?: Partial<ConditionRules> | null }): boolean {
  const read: Read = reference => getDataObjectValue(context, reference)
  return evaluate(rules, read, read)
}

/** The same for one element of a list: its fields are named by their path alone, or as those of the loop item. */
export function evaluateItemRules({
  context,
  rules,
  leftItemData,
}: {
  context: DataContext
  rules?: Partial<ConditionRules> | null
  leftItemData: unknown
}): boolean {
  const read: Read = reference => getDataObjectValue(context, reference)
  const readItem: Read = reference => {
    const path = reference as (string | number)[]
    if (path[0] === dataKinds.loopItem) return follow(leftItemData, path.slice(1))
    return typeof path[0] === 'number' ? read(path) : follow(leftItemData, path)
  }
  return evaluate(rules, readItem, read)
}
