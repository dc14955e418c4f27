import '@/commons/device/laterFunctions'

/* Only loaded in older web views, before the client. The build inserts the plain styles: see `tools/olderViews.ts`. */

export interface PlainStyles {
  /** Placed before all other styles, so that newer ones override them if the web view knows these. */
  text: string
  /** The colours of `--mix-0`, `--mix-1` and so on. */
  mixes: [colour: string, percent: number, other: string][]
  /** Elements with an aspect ratio. */
  shapes: [selector: string, ratio: number][]
  /** Elements that get the classes `has-0`, `has-1` and so on while they contain something. */
  holders: [selector: string, held: string][]
}

declare const plainStyles: PlainStyles
const { text, mixes, shapes, holders } = plainStyles
const root = document.documentElement
const context = document.createElement('canvas').getContext('2d')!

/** Red, green and blue. */
function partsOf(colour: string) {
  context.fillStyle = colour
  const written = context.fillStyle
  return [1, 3, 5].map(start => parseInt(written.slice(start, start + 2), 16))
}

/** Recomputed, as the company's skin may have changed the colours. */
function mix() {
  const known = getComputedStyle(root)
  const valueOf = (colour: string) =>
    colour.startsWith('--') ? known.getPropertyValue(colour).trim() : colour
  for (const [index, [colour, percent, other]] of mixes.entries()) {
    const [one, two] = [valueOf(colour), valueOf(other)]
    if (!one || !two) continue
    const share = percent / 100
    const others = partsOf(two)
    const parts = partsOf(one).map((part, place) => Math.round(part * share + others[place]! * (1 - share)))
    const value = two === 'transparent' ? `rgba(${partsOf(one)},${share})` : `rgb(${parts})`
    root.style.setProperty(`--mix-${index}`, value)
  }
}

const ratios = new WeakMap<Element, number>()
const widths = new ResizeObserver(entries => {
  for (const { target } of entries)
    if (target instanceof HTMLElement) target.style.height = `${target.offsetWidth / ratios.get(target)!}px`
})

function look() {
  for (const [selector, ratio] of CSS.supports('aspect-ratio: 1') ? [] : shapes)
    for (const element of document.querySelectorAll(selector)) {
      ratios.set(element, ratio)
      widths.observe(element)
    }
  for (const [index, [selector, held]] of holders.entries())
    for (const element of document.querySelectorAll(selector))
      element.toggleAttribute(`has-${index}`, !!element.querySelector(held))
}

document.head.prepend(Object.assign(document.createElement('style'), { textContent: text }))
new MutationObserver(mix).observe(document.head, { childList: true })
new MutationObserver(look).observe(root, {
  childList: true,
  subtree: true,
  attributeFilter: ['class', 'aria-invalid', 'disabled'],
})
