/** The client sets the pixel ratio and the root font size before it renders anything. */
const { dataset, style } = document.documentElement
export const rootDpr = Number(dataset.dpr) || 1
const rootFont = parseFloat(style.fontSize) || 16

/** Converts stored pixels to a size for this screen. */
export function px2rem(px: number | string = 14): string | number {
  if (!px) return px
  if (rootDpr === 1) return `${parseFloat(String(px))}px`
  return `${((parseFloat(String(px)) || 14) / rootFont) * rootDpr}rem`
}
