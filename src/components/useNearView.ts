import { ref, watch } from 'vue'

/** What happens when a waiting element comes near. */
const arrivals = new WeakMap<Element, () => void>()
let observer: IntersectionObserver | undefined

function observe(element: Element, arrive: () => void) {
  // A quarter of a screen around what is shown, also where a part of the page scrolls by itself.
  observer ??= new IntersectionObserver(
    entries => {
      for (const { target, isIntersecting } of entries) if (isIntersecting) arrivals.get(target)?.()
    },
    { rootMargin: '25%', scrollMargin: '25%' },
  )
  arrivals.set(element, arrive)
  observer.observe(element)
}

/** True from when the element first comes near the part of the page that is shown. */
export function useNearView(element: () => Element | null | undefined) {
  const isNear = ref(false)
  watch(
    element,
    (target, _, onLeave) => {
      if (!target || isNear.value) return
      const leave = () => observer!.unobserve(target)
      observe(target, () => {
        isNear.value = true
        leave()
      })
      onLeave(leave)
    },
    { immediate: true, flush: 'post' },
  )
  return isNear
}
