import type { CSSProperties } from 'vue'
import type { StyleConfig } from '../records/styles'
import { px2rem } from './px2rem'

type Size = NonNullable<NonNullable<StyleConfig['size']>['width']>
type Style = Record<string, string | number>

/** Stored sides are those of a page from left to right; on a screen they follow the line of reading. */
const sides = [
  ['top', 'BlockStart'],
  ['right', 'InlineEnd'],
  ['bottom', 'BlockEnd'],
  ['left', 'InlineStart'],
] as const

/** Each side rounds the corner that it begins with, seen clockwise. */
const corners = [
  ['top', 'borderStartStartRadius'],
  ['right', 'borderStartEndRadius'],
  ['bottom', 'borderEndEndRadius'],
  ['left', 'borderEndStartRadius'],
] as const

function set(style: Style, name: keyof CSSProperties, value?: string | number) {
  if (value !== undefined && value !== '') style[name] = value
}

function length({ value, unit }: Size): string | number | undefined {
  if (value === undefined || value === '') return undefined
  if (unit === 'box-count') return `${(Number(value) / 12) * 100}%`
  return unit === '%' ? `${value}%` : px2rem(value)
}

/** Without a width of its own a component takes the row. */
function addWidth(style: Style, { size, margin }: StyleConfig) {
  const width = size?.width
  // As wide as its content, whatever else stands in the row.
  if (width?.type === '2') return void Object.assign(style, { flex: 'none', width: 'auto' })
  const own = width && length(width)
  const beside = Number(margin?.left ?? 0) + Number(margin?.right ?? 0)
  // Margins belong to the share that a component has of its row.
  const isShare = beside && (own === undefined || (typeof own === 'string' && own.endsWith('%')))
  set(style, 'width', isShare ? `calc(${own ?? '100%'} - ${px2rem(beside)})` : own)
}

function addHeight(
  style: Style,
  { height, minHeight, maxHeight, overflow }: NonNullable<StyleConfig['size']>,
) {
  if (height && height.type !== '2') set(style, 'height', length(height))
  if (minHeight) set(style, 'minHeight', length(minHeight))
  if (maxHeight) set(style, 'maxHeight', length(maxHeight))
  // A box that grows with its content has nothing to scroll, but would cut off what opens over its edge.
  const isLimited = Boolean((height?.type !== '2' && height?.value) || maxHeight?.value)
  if (overflow?.value !== 'auto' || isLimited) set(style, 'overflow', overflow?.value)
}

/** Where a component stands in a box that is higher, if not in the middle. */
const placeOf = (verticalAlign: string) => (verticalAlign === 'text-bottom' ? 'auto 0' : '0 auto')

/** For rows of boxes, which know nothing of text. Those that begin at the start stand as their component has them. */
const justified: Record<string, string> = { center: 'center', right: 'flex-end' }

function addFont(style: Style, font: NonNullable<StyleConfig['font']>) {
  if (font.verticalAlign && font.verticalAlign !== 'middle') style['--place'] = placeOf(font.verticalAlign)
  // Few phones have the fonts that computers offer.
  if (font.fontFamily) style.fontFamily = `${font.fontFamily}, var(--font)`
  set(style, 'fontWeight', font.fontWeight)
  set(style, 'color', font.color)
  // The default of every component; it means the side that reading begins at.
  set(style, 'textAlign', font.textAlign === 'left' ? 'start' : font.textAlign)
  if (justified[font.textAlign ?? '']) style['--justify'] = justified[font.textAlign!]!
  if (font.fontSize) style.fontSize = px2rem(font.fontSize)
  if (font.letterSpacing) style.letterSpacing = px2rem(font.letterSpacing)
  if (font.lineHeight) style.lineHeight = px2rem(font.lineHeight)
}

const shadowOffsets: Record<string, [number, number]> = {
  up: [0, -1],
  down: [0, 1],
  left: [-1, 0],
  right: [1, 0],
  leftup: [-1, -1],
  rightup: [1, -1],
  leftdown: [-1, 1],
  rightdown: [1, 1],
}

function addEdges(style: Style, { border, radius, shadow }: StyleConfig) {
  if (border?.show) {
    const { show, width = 1, style: line = 'solid', color = 'currentColor' } = border
    for (const [side, name] of sides)
      if (show[side]) style[`border${name}`] = `${px2rem(width)} ${line} ${color}`
  }
  if (radius?.size && radius.position) {
    const rounded = corners.filter(([side]) => radius.position![side])
    // Earlier web views know single corners by other names.
    if (rounded.length === corners.length) style.borderRadius = px2rem(radius.size)
    else for (const [, name] of rounded) style[name] = px2rem(radius.size)
  }
  if (shadow?.long) {
    const [x, y] = shadowOffsets[shadow.direction ?? ''] ?? [1, 1]
    style.boxShadow = `${x * shadow.long}px ${y * shadow.long}px ${shadow.long * 2}px ${shadow.color}`
  }
}

/** Out of the row, at its own place over the box around it and all that stands there. */
function addPosition(
  style: Style,
  { x = 0, y = 0, relativePosition = 'left top' }: NonNullable<StyleConfig['position']>,
) {
  style.position = 'absolute'
  style.zIndex = 1
  style.width ??= 'auto'
  style[relativePosition.includes('left') ? 'insetInlineStart' : 'insetInlineEnd'] = px2rem(x)
  style[relativePosition.includes('top') ? 'top' : 'bottom'] = px2rem(y)
}

/** Most components are configured in one or two groups only. */
function convert(config: StyleConfig): CSSProperties {
  const { size, font, margin, padding, background, opacity, direction } = config
  const style: Style = {}
  if (size || margin) addWidth(style, config)
  if (size) addHeight(style, size)
  if (font) addFont(style, font)
  if (margin)
    for (const [side, name] of sides) if (margin[side]) style[`margin${name}`] = px2rem(margin[side])
  if (padding)
    for (const [side, name] of sides) if (padding[side]) style[`padding${name}`] = px2rem(padding[side])
  if (config.border || config.radius || config.shadow) addEdges(style, config)
  if (background && background.type !== 'image') set(style, 'background', background.colorValue)
  if (Number.isFinite(parseFloat(String(opacity?.opacityValue))))
    style.opacity = Number(opacity!.opacityValue) / 100
  if (direction && direction !== 'inherit') style.direction = direction
  if (config.position) addPosition(style, config.position)
  return style
}

const converted = new WeakMap<StyleConfig, CSSProperties>()

/** The look that a component's configuration gives the box around it. A configuration is replaced, never changed. */
export function config2style(config: StyleConfig | undefined): CSSProperties | undefined {
  if (!config) return undefined
  let style = converted.get(config)
  if (!style) converted.set(config, (style = convert(config)))
  return style
}

/** The box is as high as configured, so that its content has a place within it. */
export const hasFixedHeight = ({ size }: StyleConfig = {}) =>
  Boolean(size?.height && size.height.type !== '2' && size.height.value)
