import { useEventListener } from '@vueuse/core'
import type { Ref } from 'vue'

const shortest = 40
const longest = 500
/** These elements handle swipes themselves. */
const swipers = '.swiper, .van-slider, input, textarea'
/** A card handles swipes only if it has hidden buttons. */
const swipesOut = (element: Element | null) =>
  Boolean(element?.closest('.van-swipe-cell')?.querySelector('.van-swipe-cell__right'))

const scrollsSideways = (element: Element) => element.scrollWidth > element.clientWidth + 1

/** Detects quick horizontal swipes: 1 to the left, -1 to the right. Swipes that scroll an element are ignored. */
export function useSwipes(box: Readonly<Ref<HTMLElement | null>>, swiped: (direction: 1 | -1) => void) {
  let start: { x: number; y: number; at: number } | undefined

  useEventListener(
    box,
    'touchstart',
    ({ touches, target }: TouchEvent) => {
      start = undefined
      let element = target as Element | null
      if (touches.length > 1 || element?.closest(swipers) || swipesOut(element)) return
      for (; element && element !== box.value; element = element.parentElement)
        if (scrollsSideways(element) && getComputedStyle(element).overflowX !== 'visible') return
      start = { x: touches[0]!.screenX, y: touches[0]!.screenY, at: Date.now() }
    },
    { passive: true },
  )
  useEventListener(box, 'touchend', ({ changedTouches: [touch] }: TouchEvent) => {
    if (!start || !touch) return
    const [dx, dy] = [start.x - touch.screenX, start.y - touch.screenY]
    const isQuick = Date.now() - start.at < longest
    start = undefined
    if (isQuick && Math.abs(dx) > shortest && Math.abs(dx) > Math.abs(dy)) swiped(dx > 0 ? 1 : -1)
  })
}
