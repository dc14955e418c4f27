import type { CSSProperties } from 'vue'
import type { StyleConfig } from '../records/styles'
import { px2rem } from './px2rem'

type Size = NonNullable<NonNullable<StyleConfig['size']>['width']>
type Style = Record<string, string | number>

/** "left" and "right" are stored for left-to-right pages. In right-to-left text they are swapped. */
const sides = [
  ['top', 'BlockStart'],
  ['right', 'InlineEnd'],
  ['bottom', 'BlockEnd'],
  ['left', 'InlineStart'],
] as const

/** Each side belongs to the corner where it begins, clockwise. */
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

/** Without a configured width, a component fills the row. */
function addWidth(style: Style, { size, margin }: StyleConfig) {
  const width = size?.width
  // The width of its content. The row must not stretch or shrink it.
  if (width?.type === '2') return void Object.assign(style, { flex: 'none', width: 'auto' })
  const own = width && length(width)
  const beside = Number(margin?.left ?? 0) + Number(margin?.right ?? 0)
  // A width in percent includes the margins.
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
  // A box that grows with its content never scrolls. "overflow: auto" would only cut off menus that open beyond its
  // edge.
  const isLimited = Boolean((height?.type !== '2' && height?.value) || maxHeight?.value)
  if (overflow?.value !== 'auto' || isLimited) set(style, 'overflow', overflow?.value)
}

/** The vertical position in a higher box. The default is the middle. */
const placeOf = (verticalAlign: string) => (verticalAlign === 'text-bottom' ? 'auto 0' : '0 auto')

/** The alignment for flex boxes, which ignore `text-align`. */
const justified: Record<string, string> = { center: 'center', right: 'flex-end' }

function addFont(style: Style, font: NonNullable<StyleConfig['font']>) {
  if (font.verticalAlign && font.verticalAlign !== 'middle') style['--place'] = placeOf(font.verticalAlign)
  // Phones lack most desktop fonts, so they need a fallback.
  if (font.fontFamily) style.fontFamily = `${font.fontFamily}, var(--font)`
  set(style, 'fontWeight', font.fontWeight)
  set(style, 'color', font.color)
  // "left" is the stored default of every component, and means the start of the line.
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
    // Older web views don't know the logical properties for single corners.
    if (rounded.length === corners.length) style.borderRadius = px2rem(radius.size)
    else for (const [, name] of rounded) style[name] = px2rem(radius.size)
  }
  if (shadow?.long) {
    const [x, y] = shadowOffsets[shadow.direction ?? ''] ?? [1, 1]
    style.boxShadow = `${x * shadow.long}px ${y * shadow.long}px ${shadow.long * 2}px ${shadow.color}`
  }
}

/** Absolute position within the parent box, above its other content. */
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

/**
 * The CSS for the box around a component. Cached by configuration object, so a configuration must be replaced, never
 * changed.
 */
export function config2style(config: StyleConfig | undefined): CSSProperties | undefined {
  if (!config) return undefined
  let style = converted.get(config)
  if (!style) converted.set(config, (style = convert(config)))
  return style
}

/** Whether the height is fixed, so that the content has to be positioned within the box. */
export const hasFixedHeight = ({ size }: StyleConfig = {}) =>
  Boolean(size?.height && size.height.type !== '2' && size.height.value)
