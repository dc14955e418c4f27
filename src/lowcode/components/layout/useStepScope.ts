import type { ItemScope, NodeProps } from '../nodeProps'
import { scopeOf } from '../scopeOf'
import type { PartOf } from './useColumns'

/**
 * Tells each child, and everything inside it, whether its step or tab is shown. A child without a key belongs to all of
 * them.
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
