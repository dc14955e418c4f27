import { ref } from 'vue'
import { rootVm } from '@/commons/rootView'

const circleStart = -130
const circleEnd = -200

/** Size of the round header background at a scroll offset; offsets are negative as the content moves up. */
export function circleSize(y: number): { width: string; height: string } {
  if (y > circleStart) return { width: '0px', height: '0px' }
  if (y < circleEnd) return { width: '200vw', height: '200vh' }
  const size = `${10 * (Math.abs(y) + circleStart)}px`
  return { width: size, height: size }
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
    if (element === inView) element.play().catch(() => undefined)
    else if (!inView) element.pause()
  }
}

/** What a home page does while it scrolls: the header's circle grows, the top bar sticks, media start. */
export function useScrollEffects() {
  const animation = ref(circleSize(0))
  const scroll = ({ y }: { y: number }) => {
    animation.value = circleSize(y)
    const isSticky = y < circleStart
    if (isSticky !== rootVm.$store.state.system.homeSticky)
      rootVm.$store.commit('system/SET_HOME_STICKY', isSticky)
  }
  return { animation, scroll, scrollEnd: playInView }
}
