import { useResizeObserver } from '@vueuse/core'
import { nextTick, shallowRef, watch, type Ref } from 'vue'

/** Where a component stands on the canvas. It follows each change of the page and of the window. */
export function useMark(
  canvas: Readonly<Ref<HTMLElement | null>>,
  uid: () => string | undefined,
  drawn: () => unknown,
) {
  const mark = shallowRef<{ left: string; top: string; width: string; height: string }>()

  function measure() {
    const wanted = uid()
    const box = wanted && canvas.value?.querySelector(`[data-uid="${CSS.escape(wanted)}"]`)
    if (!box) return void (mark.value = undefined)
    const around = canvas.value!.getBoundingClientRect()
    const { left, top, width, height } = box.getBoundingClientRect()
    const style = { left: left - around.left, top: top - around.top, width, height }
    mark.value = Object.fromEntries(
      Object.entries(style).map(([side, pixels]) => [side, `${pixels}px`]),
    ) as typeof mark.value
  }
  watch([uid, drawn], () => nextTick(measure), { flush: 'post', immediate: true })
  useResizeObserver(canvas, measure)
  return mark
}
