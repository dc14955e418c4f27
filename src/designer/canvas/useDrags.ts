import { useEventListener } from '@vueuse/core'
import { shallowRef, type Ref } from 'vue'
import type { ComponentNode } from '@/lowcode/records/nodes'
import type { Workshop } from '../createDesignedPage'
import { findNode } from '../nodeTree'
import { refusalOf } from '../dropRules'
import { tellDesigner } from '@/lowcode/panel/words'
import { dropPlace, type DropPlace } from './dropPlace'

/** What lies under the pointer during a drag, under the keys that all drags of the designer have. */
export function fillDrag(
  { dataTransfer }: DragEvent,
  animation: 'move' | 'out' | 'layout',
  node: ComponentNode,
) {
  dataTransfer?.setData('animation', animation)
  dataTransfer?.setData('compInfo', JSON.stringify(node))
}

/** Drags on the canvas: a line shows where something will land, and a drop is one change of the page. */
export function useDrags(
  canvas: Readonly<Ref<HTMLElement | null>>,
  { designed }: Pick<Workshop, 'designed'>,
) {
  const target = shallowRef<DropPlace>()
  const { page } = designed

  useEventListener(canvas, 'dragstart', event => {
    const uid = (event.target as Element).closest<HTMLElement>('[data-uid]')?.dataset.uid
    const node = uid && findNode(page.pageInfor, uid)
    if (!node) return event.preventDefault()
    const isOnPage = page.pageInfor.some(({ compAttr }) => compAttr.uid === uid)
    fillDrag(event, isOnPage ? 'out' : 'layout', node)
  })
  useEventListener(canvas, 'dragover', event => {
    const found = dropPlace(event.target as Element, event.clientX, event.clientY)
    target.value = found
    if (found) event.preventDefault()
  })
  useEventListener(canvas, 'drop', event => {
    event.preventDefault()
    const found = dropPlace(event.target as Element, event.clientX, event.clientY)
    target.value = undefined
    const text = event.dataTransfer?.getData('compInfo')
    if (!found || !text) return
    const node: ComponentNode = JSON.parse(text)
    const refusal = refusalOf(node, found.place, page.pageInfor)
    if (refusal) return tellDesigner(refusal, 'error')
    if (event.dataTransfer?.getData('animation') === 'move') designed.insert(node, found.place)
    else designed.move(node.compAttr.uid, found.place)
  })
  useEventListener(canvas, 'dragleave', event => {
    if (!canvas.value?.contains(event.relatedTarget as Node | null)) target.value = undefined
  })
  useEventListener(window, 'dragend', () => (target.value = undefined))
  return target
}
