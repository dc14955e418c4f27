import type { ItemScope, NodeProps } from '../nodeProps'
import { scopeOf } from '../scopeOf'
import type { PartOf } from './useColumns'

/**
 * Tells each child of a container whether the step or tab is shown that it stands on, also for those that stand deeper
 * inside. A child without a key of its own stands on all of them.
 */
export function useStepScope(
  props: Readonly<NodeProps>,
  isCurrent: (key: string) => boolean,
  own: () => ItemScope,
): PartOf {
  const known = new Map<string, () => boolean>()
  function isStepShown(key: string) {
    if (!known.has(key)) known.set(key, () => isCurrent(key) && (props.isStepShown?.() ?? true))
    return known.get(key)
  }
  return ({ compAttr: { tabKey } }) => ({
    isShown: !tabKey || isCurrent(String(tabKey)),
    scope: scopeOf(props, { ...own(), ...(tabKey && { isStepShown: isStepShown(String(tabKey)) }) }),
  })
}
