import { h, inject, resolveDynamicComponent, type Component, type VNode } from 'vue'
import { firstOfBurst, oneAtATime } from '@/commons/utils/calls'
import { placeOf, type ItemScope, type NodeProps } from '../components/nodeProps'
import type { CompAttr, ComponentNode } from '../records/nodes'
import { isCompHidden } from '../values/visibility'
import { backgroundPicture } from './backgrounds'
import { componentNamed, componentOf, isBusinessNode } from './components'
import { config2style, hasFixedHeight } from './config2style'
import { useDesign } from './design'
import { eventsOf } from './events'
import { tellOdd } from './guarded'
import { beginHover, compData2currentComponentHoverParams, endHover } from './hover'
import { forLibraries } from './forLibraries'
import { itemOperatorsKey } from './itemOperators'
import { pageData, useRenderContainer } from './pageInterface'
import { OwnedEvents } from './OwnedEvents'
import { SaaSComp } from './SaaSComp'
import { getLabelText } from '../texts'
import './nodes.css'

/** Taps within so many milliseconds count as one (double tap). */
const sameTap = 800
const noScope: ItemScope = {}

/** Some components have a width in percent of their box. */
const isNarrow = ({ width }: CompAttr) => Boolean(width) && Number(width) < 100

type Stateless = (given: NodeProps) => VNode
interface Box {
  key: string
  class: string
  [attribute: string]: unknown
}

/** Adds the box's attributes to the root element of a stateless component, which saves an element. */
function inBox(drawn: VNode, box: Box) {
  const own = drawn.props?.class
  drawn.key = box.key
  drawn.props = { ...drawn.props, ...box, class: own ? `${box.class} ${own}` : box.class }
  return drawn
}

/**
 * Renders the components of a page with their style and events. A page has hundreds of them. So this is a function
 * instead of a component, and most components have no extra element around them.
 */
export function useNodes() {
  const { pageInterface: page, trigFunc, initCompEventManageInstance } = useRenderContainer()
  const operators = inject(itemOperatorsKey, undefined)
  const design = useDesign()
  const loopInfo = operators && { index: 0, operators: [operators] }
  const taps = new Map<ComponentNode, (scope: ItemScope) => void>()

  const run = (eventType: string, node: ComponentNode, scope: ItemScope) =>
    trigFunc(eventType, node.actionModel, placeOf({ ...scope, compData: node }))

  function tap(node: ComponentNode, scope: ItemScope, event: Event) {
    // Only the innermost component with a click event handles the tap.
    event.stopPropagation()
    if (!taps.has(node))
      taps.set(
        node,
        firstOfBurst(
          oneAtATime((now: ItemScope) => run('click', node, now)),
          sameTap,
          () => page.here,
        ),
      )
    taps.get(node)!(scope)
  }

  /** Applies or removes the hover styles. Touch screens have none. */
  function hover(node: ComponentNode, scope: ItemScope, { currentTarget }: Event, isAbove: boolean) {
    const box = currentTarget as HTMLElement
    if (!isAbove) return endHover(box)
    if (!matchMedia('(hover: hover)').matches) return
    beginHover(box, compData2currentComponentHoverParams(node, pageData(page, scope.value)))
  }

  /** Most components have no events, so listeners are only added if needed. */
  function listeners(node: ComponentNode, scope: ItemScope) {
    const events = eventsOf(node)
    if (!events.size || (isBusinessNode(node) && node.sourceType !== 1)) return undefined
    const onPointer = (eventType: string, isAbove: boolean) => (event: Event) => {
      if (events.has('hover')) hover(node, scope, event, isAbove)
      if (events.has(eventType)) void run(eventType, node, scope)
    }
    const isDeaf = isBusinessNode(node) && !page.profile.hearsPointerOutside
    const followsPointer = !isDeaf && ['hover', 'mouseenter', 'mouseleave'].some(type => events.has(type))
    return {
      onClick: events.has('click') ? (event: Event) => tap(node, scope, event) : undefined,
      ...(followsPointer && {
        onMouseenter: onPointer('mouseenter', true),
        onMouseleave: onPointer('mouseleave', false),
      }),
    }
  }

  /**
   * In the designer, components that are hidden by a rule or permission stay visible. Those that are always hidden
   * become a small placeholder.
   */
  const isHidden = (node: ComponentNode, scope: ItemScope) =>
    design
      ? node.compAttr.operator === 'hide'
      : isCompHidden(node, () => pageData(page, scope.value), loopInfo)
  const strip = ({ compAttr, title, compName }: ComponentNode) =>
    design &&
    h(
      'div',
      { key: compAttr.uid, class: 'node-strip', 'data-uid': compAttr.uid, draggable: true },
      getLabelText(compAttr, title ?? compName),
    )

  function drawNode(node: ComponentNode, scope: ItemScope): VNode | undefined {
    const found = componentOf(node)
    const component =
      typeof found === 'string' ? (resolveDynamicComponent(found) as Component | string) : found
    // Reading `libraries` renders this again when the library is loaded.
    if (typeof component === 'string') void page.libraries.value
    if (!component || typeof component === 'string' || isHidden(node, scope)) return strip(node)
    const { compAttr } = node
    const { uid, styleConfig } = compAttr
    const isFixed = hasFixedHeight(styleConfig)
    const ours = componentNamed(node.compName)
    const height = isFixed ? (ours?.type === 'layout' ? ' fixed container' : ' fixed') : ''
    const on = listeners(node, scope)
    const picture = backgroundPicture(styleConfig?.background)
    const box = {
      key: uid,
      class: `node-box elementD${uid}${height}${on?.onClick ? ' clickable' : ''}`,
      style: picture ? { ...config2style(styleConfig), ...picture } : config2style(styleConfig),
      ...on,
      ...(design && { 'data-uid': uid, draggable: true }),
    }
    const given = {
      ...scope,
      compData: node,
      trigFunc,
      initCompEventManageInstance,
      ...(isBusinessNode(node) && forLibraries(node, page)),
    }
    if (node.density) return h('div', box, [h(SaaSComp, { compName: String(found), params: node })])
    // These need a box of their own: to centre content that is lower than it, or because the component may have any
    // root element.
    const needsBox = isFixed || node.boxOptions || isNarrow(compAttr) || typeof found === 'string'
    if (needsBox && !ours?.leavesItsPlace)
      return h('div', box, [h(component as never, { ...given, style: node.boxOptions })])
    // Texts and icons, which are most of a page, are stateless, so they are called as plain functions.
    return typeof component === 'function'
      ? inBox((component as Stateless)(given), box)
      : h(component, { ...box, ...given })
  }

  /** An error in one component must not break the others. */
  function drawSafely(node: ComponentNode, scope: ItemScope) {
    try {
      return drawNode(node, scope)
    } catch (error) {
      tellOdd(node, error)
      return strip(node)
    }
  }

  return (node: ComponentNode, scope: ItemScope = noScope): VNode | undefined => {
    const { uid, customEvents } = node.compAttr
    if (!customEvents?.length) return drawSafely(node, scope)
    return h(OwnedEvents, { key: uid, owner: node }, { default: () => drawSafely(node, scope) })
  }
}
