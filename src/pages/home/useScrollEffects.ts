import { computed, ref } from 'vue'
import { rootVm } from '@/commons/rootView'
import { wantsLessMotion } from '@/commons/utils/env'

const circleStart = -130
const circleEnd = -200

/** Width and height of the round header background at a scroll offset; offsets are negative as the content moves up. */
function circleSize(y: number): string {
  if (y > circleStart) return '0px 0px'
  if (y < circleEnd) return '200vw 200vh'
  const size = `${10 * (Math.abs(y) + circleStart)}px`
  return `${size} ${size}`
}

/** Starts the media block that is fully in view when the page comes to rest; the others pause. */
function playInView() {
  const media = [...document.querySelectorAll<HTMLMediaElement>('video, audio')].filter(
    element => element.parentElement?.getClientRects()[0],
  )
  const inView = media.find(element => {
    const { top, bottom } = element.parentElement!.getClientRects()[0]!
    return top >= 100 && bottom < document.body.clientHeight
  })
  for (const element of media) {
    if (element === inView && !wantsLessMotion()) element.play().catch(() => undefined)
    else if (!inView) element.pause()
  }
}

/** What a home page does while it scrolls: the header's circle grows, the top bar sticks, media start. */
export function useScrollEffects() {
  // A text, so that a size that stays the same draws nothing anew.
  const circle = ref(circleSize(0))
  const animation = computed(() => {
    const [width, height] = circle.value.split(' ')
    return { width, height }
  })
  const scroll = ({ y }: { y: number }) => {
    circle.value = circleSize(y)
    const isSticky = y < circleStart
    if (isSticky !== rootVm.$store.state.system.homeSticky)
      rootVm.$store.commit('system/SET_HOME_STICKY', isSticky)
  }
  return { animation, scroll, scrollEnd: playInView }
}
