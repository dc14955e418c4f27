/*
 * Handles two kinds of drag on the canvas. A component in the normal flow travels as JSON in the
 * event: dragover keeps the line in target up to date, and the drop inserts or moves the component
 * through designed. A positioned box sets place at dragstart instead; while that is set, the
 * canvas handlers stand back and the window handlers let the drop write new distances into the
 * node. The dragend event clears both states.
 */
import { useEventListener } from '@vueuse/core'
import { shallowRef, type Ref } from 'vue'
import { tellDesigner } from '@/lowcode/panel/words'
import type { ComponentNode } from '@/lowcode/records/nodes'
import type { Workshop } from '../createDesignedPage'
import { refusalOf } from '../dropRules'
import { findNode } from '../nodeTree'
import { dropPlace, type DropPlace } from './dropPlace'
import { isPositioned, positionedDropPoint } from './positionedDrop'

/** Stores the dragged component in the event. All drags in the designer use the same keys. */
export function fillDrag(
  { dataTransfer }: DragEvent,
  animation: 'move' | 'out' | 'layout',
  node: ComponentNode,
) {
  dataTransfer?.setData('animation', animation)
  dataTransfer?.setData('compInfo', JSON.stringify(node))
}

const boxOf = (element: Element | null | undefined) =>
  element?.closest<HTMLElement>('[data-uid]') ?? undefined

/** Drag and drop on the canvas. A line marks the position, and a drop changes the page once. */
export function useDrags(
  canvas: Readonly<Ref<HTMLElement | null>>,
  { designed }: Pick<Workshop, 'designed'>,
) {
  const target = shallowRef<DropPlace>()
  const { page } = designed

  /** Drops a box with an absolute position. It is accepted anywhere in the window. */
  let place: ((event: DragEvent) => void) | undefined
  function startPositionedDrag(event: DragEvent, element: HTMLElement, { compAttr }: ComponentNode) {
    // A box with a fixed position has no offset parent, so its distances are then measured from
    // the canvas.
    const holder = element.offsetParent ?? canvas.value!
    const box = element.getBoundingClientRect()
    const held = { x: event.clientX - box.left, y: event.clientY - box.top }
    const { position } = compAttr.styleConfig ?? {}
    const isRightToLeft = getComputedStyle(holder).direction === 'rtl'
    const { relativePosition } = position ?? {}
    place = drop => {
      // Measured again, because the page may have scrolled during the drag.
      const reference = holder.getBoundingClientRect()
      const point = positionedDropPoint(drop, { box, reference, held, relativePosition, isRightToLeft })
      // Only x and y are replaced; the other settings of the position, such as relativePosition,
      // are kept.
      compAttr.styleConfig = { ...compAttr.styleConfig, position: { ...position, ...point } }
    }
  }

  useEventListener(canvas, 'dragstart', event => {
    // A selected container is dragged as a whole, even if the drag starts on a component inside.
    const held = designed.selected?.compAttr.uid
    const around = held && (event.target as Element).closest<HTMLElement>(`[data-uid="${CSS.escape(held)}"]`)
    const element = around || boxOf(event.target as Element)
    const uid = element?.dataset.uid
    const node = uid && findNode(page.pageInfor, uid)
    if (!node) return event.preventDefault()
    const { left, top } = element.getBoundingClientRect()
    event.dataTransfer?.setDragImage(element, event.clientX - left, event.clientY - top)
    // "out" stands for a component at the top level of the page, "layout" for a nested one. The
    // drop below moves the component in both cases and inserts a new one only for "move".
    const isOnPage = page.pageInfor.some(({ compAttr }) => compAttr.uid === uid)
    fillDrag(event, isOnPage ? 'out' : 'layout', node)
    if (isPositioned(node)) startPositionedDrag(event, element, node)
  })

  // The browser fires a drop only where dragover was cancelled, so this makes the whole window
  // accept a positioned box.
  useEventListener(window, 'dragover', event => place && event.preventDefault())
  useEventListener(window, 'drop', event => {
    if (!place) return
    event.preventDefault()
    place(event)
  })
  useEventListener(window, 'dragend', () => {
    // The dragend event follows the drop, and also comes after a cancelled drag. Until then, both
    // drop handlers can still tell from place which kind of drag it was.
    place = undefined
    target.value = undefined
  })

  useEventListener(canvas, 'dragover', event => {
    if (place) return
    const found = dropPlace(event.target as Element, event.clientX, event.clientY)
    target.value = found
    if (found) event.preventDefault()
  })
  useEventListener(canvas, 'dragleave', event => {
    // This event also fires when the pointer passes between elements inside the canvas. The line
    // disappears only when the pointer has really left it.
    if (!canvas.value?.contains(event.relatedTarget as Node | null)) target.value = undefined
  })
  useEventListener(canvas, 'drop', event => {
    if (place) return
    event.preventDefault()
    target.value = undefined
    // Worked out again from the drop itself, so the place fits the final position of the pointer.
    const found = dropPlace(event.target as Element, event.clientX, event.clientY)
    const text = event.dataTransfer?.getData('compInfo')
    if (!found || !text) return
    const node: ComponentNode = JSON.parse(text)
    const refusal = refusalOf(node, found.place, page.pageInfor)
    if (refusal) tellDesigner(refusal, 'error')
    else if (event.dataTransfer?.getData('animation') === 'move') designed.insert(node, found.place)
    else designed.move(node.compAttr.uid, found.place)
  })
  return target
}
