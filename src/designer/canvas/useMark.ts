import { useMutationObserver, useResizeObserver } from '@vueuse/core'
import { nextTick, shallowRef, watch, type Ref } from 'vue'
import { bringIntoView } from './bringIntoView'

/** The position of the selection frame. It is updated after each change of the page or window. */
export function useMark(
  canvas: Readonly<Ref<HTMLElement | null>>,
  uid: () => string | undefined,
  drawn: () => unknown,
) {
  const mark = shallowRef<{ left: string; top: string; width: string; height: string }>()

  let seen: string | undefined
  function measure() {
    const wanted = uid()
    const box = wanted && canvas.value?.querySelector(`[data-uid="${CSS.escape(wanted)}"]`)
    if (!box) return void (mark.value = seen = undefined)
    if (seen !== wanted) bringIntoView(box)
    seen = wanted
    const around = canvas.value!.getBoundingClientRect()
    const { left, top, width, height } = box.getBoundingClientRect()
    const style = { left: left - around.left, top: top - around.top, width, height }
    mark.value = Object.fromEntries(
      Object.entries(style).map(([side, pixels]) => [side, `${pixels}px`]),
    ) as typeof mark.value
  }
  watch([uid, drawn], () => nextTick(measure), { flush: 'post', immediate: true })
  // Components are loaded lazily, and images above may move them. So all boxes are observed.
  const boxes = shallowRef<HTMLElement[]>([])
  const collect = () => (boxes.value = [...canvas.value!.querySelectorAll<HTMLElement>('[data-uid]')])
  useMutationObserver(canvas, collect, { childList: true, subtree: true })
  useResizeObserver(canvas, measure)
  useResizeObserver(boxes, measure)
  return mark
}
