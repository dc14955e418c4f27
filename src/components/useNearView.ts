import { ref, watch } from 'vue'

/** The callbacks for elements that are not visible yet. */
const arrivals = new WeakMap<Element, () => void>()
let observer: IntersectionObserver | undefined

function observe(element: Element, arrive: () => void) {
  // With a margin of a quarter of the screen; this also works in parts of the page that scroll themselves.
  observer ??= new IntersectionObserver(
    entries => {
      for (const { target, isIntersecting } of entries) if (isIntersecting) arrivals.get(target)?.()
    },
    { rootMargin: '25%', scrollMargin: '25%' },
  )
  arrivals.set(element, arrive)
  observer.observe(element)
}

/** Becomes true when the element is first near the visible part of the page. */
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
