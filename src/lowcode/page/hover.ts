import type { CSSProperties } from 'vue'
import type { ActionConfig, ActionEntry, ActionOf, HoverOptions } from '../records/actions'
import type { ComponentNode } from '../records/nodes'
import { evaluateConditionRules } from '../values/conditions'
import type { DataContext } from '../values/references'
import { modelOf } from './actionModel'

const scales = { enlarge: 'scale(1.2)', narrow: 'scale(0.8)' } as const

/** What the pointer over a component changes, the last configured action first. Conditions count as they stand then. */
export function compData2currentComponentHoverParams(node: ComponentNode, data: DataContext) {
  const entries = modelOf(node.actionModel).actionData?.find(
    ({ eventType }) => eventType === 'hover',
  )?.actions
  const inForce = (entry: ActionEntry): ActionEntry[] => {
    if (!('conditionGroup' in entry)) return [entry]
    return evaluateConditionRules({ ...data, rules: entry.conditionGroup }) ? entry.actions : []
  }
  const isHover = (action: ActionEntry): action is ActionOf<'setHover'> =>
    (action as ActionConfig).type === 'setHover'
  return (entries ?? [])
    .flatMap(inForce)
    .filter(isHover)
    .map(({ params }) => params)
    .reverse()
}

export const hoverStyle = ({
  bg,
  background,
  scale,
  fontColor,
  color,
  shadow,
}: HoverOptions): CSSProperties => ({
  ...(bg === 'show' && background && { background }),
  ...(scale && scale !== 'not' && { transform: scales[scale], transformOrigin: 'left' }),
  ...(fontColor === 'show' && color && { color }),
  ...(shadow === 'show' && { boxShadow: '#aaa 5px 5px 5px' }),
})
