import type { ComponentNode } from '../records/nodes'
import { evaluateConditionRules } from './conditions'
import type { DataContext } from './references'

export interface LoopInfo {
  index: number
  /** The state of each component in each item, by uid. */
  operators: readonly (Record<string, string> | undefined)[]
}

/**
 * Whether a component is hidden. Inside a list, the state of the item counts. Only states with rules read the page's
 * data.
 */
export function isCompHidden(
  { compAttr }: Pick<ComponentNode, 'compAttr'>,
  data: () => DataContext,
  loopInfo?: LoopInfo,
): boolean {
  const { operator } = compAttr
  if (operator === 'dynamicShow')
    return !evaluateConditionRules({ ...data(), rules: compAttr.dynamicShowRules })
  if (operator === 'dynamicHide')
    return evaluateConditionRules({ ...data(), rules: compAttr.dynamicHideRules })
  return (loopInfo ? loopInfo.operators[loopInfo.index]?.[compAttr.uid] : operator) === 'hide'
}

/** Whether the member has a permission, optionally only for one menu or component. */
export function hasPermission(
  code: string | number,
  uid = '',
  prefix = '',
  permissions: Readonly<Record<string, readonly (string | number)[]>> = {},
): boolean {
  const lists = Object.entries(permissions)
  const holds = (codes: readonly (string | number)[] = []) => codes.map(String).includes(String(code))
  if (!uid && !prefix) return lists.some(([, codes]) => holds(codes))
  if (prefix) return lists.some(([key, codes]) => prefix.startsWith(key) && holds(codes))
  return holds(lists.find(([key]) => key.startsWith(uid))?.[1])
}
