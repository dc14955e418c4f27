/** Scrolls the stage to what has been chosen elsewhere or is new. What can be seen already stays where it is. */
export function bringIntoView(element: Element) {
  const stage = element.closest('.stage')?.getBoundingClientRect()
  const { top, bottom } = element.getBoundingClientRect()
  if (stage && (bottom < stage.top + 24 || top > stage.bottom - 24))
    element.scrollIntoView({ block: 'center' })
}
