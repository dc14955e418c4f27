const isClear = (color: string) => color === 'transparent' || color.endsWith(', 0)')

/** The first opaque background colour among the parents of an element. */
export function groundBehind(element: Element | null | undefined): string | undefined {
  const around = element?.parentElement
  if (!around) return undefined
  const { backgroundColor } = getComputedStyle(around)
  return isClear(backgroundColor) ? groundBehind(around) : backgroundColor
}
