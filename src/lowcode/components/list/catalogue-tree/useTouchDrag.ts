import { useEventListener } from '@vueuse/core'
import { onUnmounted, type Ref } from 'vue'
import type { TreeEntry } from '../../../records/trees'
import type { useTreeDrag } from './useTreeDrag'

/** Milliseconds of a long press before dragging starts. A movement before that scrolls. */
const holdTime = 400

/** Drag and drop for touch screens, because most phones do not support the native one. */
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
    // Prevents the click after a drag.
    event.preventDefault()
    drag.drop()
  })
  useEventListener(box, 'touchcancel', () => {
    release()
    drag.end()
  })
}
