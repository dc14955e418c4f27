/** Scrolls to an element, unless it is already visible. */
export function bringIntoView(element: Element) {
  const stage = element.closest('.stage')?.getBoundingClientRect()
  const { top, bottom } = element.getBoundingClientRect()
  if (stage && (bottom < stage.top + 24 || top > stage.bottom - 24))
    element.scrollIntoView({ block: 'center' })
}
