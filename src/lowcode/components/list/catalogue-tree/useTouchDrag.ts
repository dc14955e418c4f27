import { useEventListener } from '@vueuse/core'
import { onUnmounted, type Ref } from 'vue'
import type { TreeEntry } from '../../../records/trees'
import type { useTreeDrag } from './useTreeDrag'

/** Milliseconds that a finger rests on an entry before it takes it along. One that moves at once scrolls. */
const holdTime = 400

/** Dragging by a finger, which most phones leave to the page. */
export function useTouchDrag(
  box: Readonly<Ref<HTMLElement | null>>,
  drag: ReturnType<typeof useTreeDrag>,
  entryOf: (row: HTMLElement) => TreeEntry | undefined,
) {
  let held: ReturnType<typeof setTimeout> | undefined
  const release = () => clearTimeout(held)
  onUnmounted(release)

  function follow({ clientX, clientY }: Touch) {
    const row = document.elementFromPoint(clientX, clientY)?.closest<HTMLElement>('[role="treeitem"]')
    const entry = row && box.value?.contains(row) && entryOf(row)
    if (!entry) return
    drag.dragged.value ??= entry
    drag.follow(entry, row, clientY)
  }

  useEventListener(
    box,
    'touchstart',
    ({ touches: [touch, other] }: TouchEvent) => {
      release()
      if (touch && !other) held = setTimeout(follow, holdTime, touch)
    },
    { passive: true },
  )
  useEventListener(
    box,
    'touchmove',
    (event: TouchEvent) => {
      release()
      if (!drag.dragged.value) return
      event.preventDefault()
      follow(event.touches[0]!)
    },
    { passive: false },
  )
  useEventListener(box, 'touchend', (event: TouchEvent) => {
    release()
    if (!drag.dragged.value) return
    // It is no tap.
    event.preventDefault()
    drag.drop()
  })
  useEventListener(box, 'touchcancel', () => {
    release()
    drag.end()
  })
}
