/*
 * Turns the configured hover actions of a component into inline styles, and takes them back
 * afterwards. The options whose conditions hold are collected first; beginHover then writes them
 * to their target elements and stores, for the hovered box, how to undo each one. It ends an
 * earlier hover of the same box first, as otherwise hover styles would be remembered as the
 * original ones.
 */
import type { CSSProperties } from 'vue'
import type { ActionConfig, ActionEntry, ActionOf, HoverOptions } from '../records/actions'
import type { ComponentNode } from '../records/nodes'
import { evaluateConditionRules } from '../values/conditions'
import type { DataContext } from '../values/references'
import { modelOf } from './actionModel'

const scales = { enlarge: 'scale(1.2)', narrow: 'scale(0.8)' } as const

/** The hover styles of a component whose conditions are true now. The last configured one comes first. */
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

const hoverStyle = ({ bg, background, scale, fontColor, color, shadow }: HoverOptions): CSSProperties => ({
  ...(bg === 'show' && background && { background }),
  ...(scale && scale !== 'not' && { transform: scales[scale], transformOrigin: 'left' }),
  ...(fontColor === 'show' && color && { color }),
  ...(shadow === 'show' && { boxShadow: '#aaa 5px 5px 5px' }),
})

/** The target component: in the same card if possible, otherwise the nearest one. */
function nearest(box: HTMLElement, uid: string | undefined): HTMLElement | null {
  if (!uid) return box
  const wanted = `.elementD${CSS.escape(uid)}`
  let around: HTMLElement | null = box
  // Each round searches one level further out, so a target beside the box is found before one in
  // another card. An ancestor can be the target itself; without any match the result is null, and
  // the style is skipped.
  while (around && !around.matches(wanted)) {
    const found = around.querySelector<HTMLElement>(wanted)
    if (found) return found
    around = around.parentElement
  }
  return around
}

const changed = new WeakMap<HTMLElement, (() => void)[]>()

/** Restores the styles from before the hover. */
export function endHover(box: HTMLElement) {
  changed.get(box)?.forEach(restore => restore())
  changed.delete(box)
}

export function beginHover(box: HTMLElement, styles: readonly { target?: string; options: HoverOptions }[]) {
  endHover(box)
  // Applied in reverse, so that the last configured style wins.
  const restores = [...styles].reverse().flatMap(({ target, options }) => {
    const style = nearest(box, target)?.style as Record<string, string> | undefined
    if (!style) return []
    return Object.entries(hoverStyle(options)).map(([name, value]) => {
      // Only the inline style is remembered. Writing back an empty string removes it, so that the
      // style sheet applies again.
      const before = style[name] ?? ''
      style[name] = String(value)
      return () => void (style[name] = before)
    })
  })
  // Undone last to first. If two styles turn a color from none to red to blue, this restores red,
  // then none; the other way round, red would stay.
  changed.set(box, restores.reverse())
}
