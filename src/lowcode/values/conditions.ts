/*
 * Evaluates trees of conditions, joined by "and" or "or", against the page's data or against one
 * item of a list. Both exported evaluators build readers that turn a reference into a value, then
 * hand them to the same recursive walk. The left and right sides have separate readers because,
 * for a list item, the left side may come from the item while the right side still reads the page.
 */
import type { ConditionGroup, ConditionItem, ConditionRules } from '../records/conditions'
import { dataKinds } from '../records/references'
import { getI18nText } from '../texts'
import { familyOf, operatorOf } from './operators'
import { follow } from './paths'
import { getDataObjectValue, type DataContext } from './references'

type Read = (reference: unknown) => unknown

function holdsItem(item: ConditionItem, readLeft: Read, readRight: Read) {
  const operator = operatorOf(item.dataOperator)
  // An unknown operator or a missing left path makes the condition false, even if the operator is
  // a negation.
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

export const isGroup = (part: ConditionItem | ConditionGroup): part is ConditionGroup => 'items' in part

/** All single conditions, including those in nested groups. */
export const conditionsIn = ({ items }: Pick<ConditionGroup, 'items'>): ConditionItem[] =>
  items.flatMap(part => (isGroup(part) ? conditionsIn(part) : [part]))

/** An empty group is false. */
function evaluate(
  joined: Partial<Pick<ConditionGroup, 'items' | 'operator'>> | null | undefined,
  readLeft: Read,
  readRight: Read,
): boolean {
  if (!joined?.items?.length) return false
  const holds = (part: ConditionItem | ConditionGroup) =>
    isGroup(part) ? evaluate(part, readLeft, readRight) : holdsItem(part, readLeft, readRight)
  // A missing operator counts as "and". The check above matters here, since `every` on an empty
  // list would be true.
  return joined.operator === 'or' ? joined.items.some(holds) : joined.items.every(holds)
}

/** Evaluates conditions with the page's data. */
export function evaluateConditionRules({
  rules,
  ...context
}: DataContext & { rules?: Partial<ConditionRules> | null }): boolean {
  const read: Read = reference => getDataObjectValue(context, reference)
  return evaluate(rules, read, read)
}

/** Evaluates conditions for one item of a list. Paths without a kind, or with the kind `loopItem`, read the item. */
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
    // Tested before the number check below, which would send a numeric kind to the page's data.
    // The kind itself is cut off: only the rest is a path within the item.
    if (path[0] === dataKinds.loopItem) return follow(leftItemData, path.slice(1))
    // For example, `['name']` reads the item's name, while `[2, 'first']` starts with a number and
    // reads the page.
    return typeof path[0] === 'number' ? read(path) : follow(leftItemData, path)
  }
  return evaluate(rules, readItem, read)
}
