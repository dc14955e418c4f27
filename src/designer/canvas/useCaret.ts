import { useEventListener } from '@vueuse/core'
import type { Ref } from 'vue'

const canBeDragged = '[draggable="true"]'

/**
 * Workaround for Firefox: inside a draggable element, text cannot be selected. So dragging is disabled while the
 * pointer is pressed in an input.
 */
export function useCaret(canvas: Readonly<Ref<HTMLElement | null>>) {
  let held: HTMLElement[] = []
  const hold = (draggable: boolean) => held.forEach(box => (box.draggable = draggable))
  function press({ target }: Event) {
    const field = (target as Element).closest('input, textarea, [contenteditable="true"]')
    if (!field) return
    held = [...canvas.value!.querySelectorAll<HTMLElement>(canBeDragged)].filter(box => box.contains(field))
    hold(false)
  }
  useEventListener(canvas, 'pointerdown', press, { capture: true })
  useEventListener(window, ['pointerup', 'pointercancel'], () => hold(true), { capture: true })
}
