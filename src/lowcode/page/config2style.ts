import type { CSSProperties } from 'vue'
import type { StyleConfig } from '../records/styles'
import { px2rem } from './px2rem'

type Sides<T> = { top?: T; left?: T; right?: T; bottom?: T }
type Size = NonNullable<NonNullable<StyleConfig['size']>['width']>

/** Stored sides are those of a page from left to right; on a screen they follow the line of reading. */
const logical = {
  top: 'blockStart',
  right: 'inlineEnd',
  bottom: 'blockEnd',
  left: 'inlineStart',
} as const
const sides = Object.keys(logical) as (keyof typeof logical)[]
const upper = (text: string) => text[0]!.toUpperCase() + text.slice(1)

const around = (name: 'margin' | 'padding', widths: Sides<number>) =>
  Object.fromEntries(
    sides.filter(side => widths[side]).map(side => [name + upper(logical[side]), px2rem(widths[side])]),
  )

function length({ value, unit }: Size): string | number | undefined {
  if (value === undefined || value === '') return undefined
  if (unit === 'box-count') return `${(Number(value) / 12) * 100}%`
  return unit === '%' ? `${value}%` : px2rem(value)
}

function sizeStyle({ size, margin }: StyleConfig): CSSProperties {
  const { width, height, minHeight, maxHeight, overflow } = size ?? {}
  const own = width && width.type !== '2' ? length(width) : undefined
  const beside = [margin?.left, margin?.right].filter(Boolean).map(side => px2rem(side))
  const isShare = typeof own === 'string' && own.endsWith('%')
  return {
    // As wide as its content, whatever else stands in the row.
    flex: width?.type === '2' ? 'none' : undefined,
    // Margins belong to the share that a component has of its row.
    width: isShare && beside.length ? `calc(${own} - ${beside.join(' - ')})` : own,
    height: height && height.type !== '2' ? length(height) : undefined,
    minHeight: minHeight && length(minHeight),
    maxHeight: maxHeight && length(maxHeight),
    overflow: overflow?.value as CSSProperties['overflow'],
  }
}

function fontStyle(font: NonNullable<StyleConfig['font']>): CSSProperties {
  const { fontSize, textAlign, letterSpacing, lineHeight, verticalAlign, ...rest } = font
  return {
    ...rest,
    fontSize: fontSize && px2rem(fontSize),
    // The default of every component; it means the side that reading begins at.
    textAlign: (textAlign === 'left' ? 'start' : textAlign) as CSSProperties['textAlign'],
    letterSpacing: letterSpacing && px2rem(letterSpacing),
    lineHeight: lineHeight && px2rem(lineHeight),
  }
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

function edgeStyle({ border, radius, shadow }: StyleConfig): CSSProperties {
  const style: Record<string, string | number> = {}
  for (const side of sides)
    if (border?.show?.[side])
      style[`border${upper(logical[side])}`] =
        `${px2rem(border.width ?? 1)} ${border.style ?? 'solid'} ${border.color ?? 'currentColor'}`
  const { size, position = {} } = radius ?? {}
  if (size) {
    const round = px2rem(size)
    // Each side rounds the corner that it begins with, seen clockwise.
    if (position.top) style.borderStartStartRadius = round
    if (position.right) style.borderStartEndRadius = round
    if (position.bottom) style.borderEndEndRadius = round
    if (position.left) style.borderEndStartRadius = round
  }
  if (shadow?.long) {
    const [x, y] = shadowOffsets[shadow.direction ?? ''] ?? [1, 1]
    style.boxShadow = `${x * shadow.long}px ${y * shadow.long}px ${shadow.long * 2}px ${shadow.color}`
  }
  return style
}

const edges = ['border', 'radius', 'shadow'] as const

/** Most components are configured in one or two groups only. */
function convert(config: StyleConfig): CSSProperties {
  const { size, font, margin, padding, background, opacity, direction } = config
  const style: CSSProperties = {}
  if (size) Object.assign(style, sizeStyle(config))
  if (font) Object.assign(style, fontStyle(font))
  if (edges.some(group => config[group])) Object.assign(style, edgeStyle(config))
  if (margin) Object.assign(style, around('margin', margin))
  if (padding) Object.assign(style, around('padding', padding))
  if (background && background.type !== 'image') style.background = background.colorValue
  if (opacity?.opacityValue !== undefined) style.opacity = opacity.opacityValue / 100
  if (direction && direction !== 'inherit') style.direction = direction
  for (const name in style) if (style[name as 'color'] === undefined) delete style[name as 'color']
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
