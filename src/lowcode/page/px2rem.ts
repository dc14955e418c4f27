/** The device's pixel ratio and the root font, as the client has set them before it draws anything. */
const { dataset, style } = document.documentElement
export const rootDpr = Number(dataset.dpr) || 1
const rootFont = parseFloat(style.fontSize) || 16

/** Stored pixels as a size on this screen. */
export function px2rem(px: number | string = 14): string | number {
  if (!px) return px
  if (rootDpr === 1) return `${parseFloat(String(px))}px`
  return `${((parseFloat(String(px)) || 14) / rootFont) * rootDpr}rem`
}
