interface Size {
  /** "1": fixed size, "2": fits the content. */
  type?: '1' | '2'
  mode?: number
  value?: number | string
  /** "box-count": twelfths of the row's width. */
  unit?: 'box-count' | 'px' | '%'
}
interface Sides<T> {
  top?: T
  left?: T
  right?: T
  bottom?: T
}

/** The style of the box around a component. Missing groups keep the component's default. */
export interface StyleConfig {
  direction?: 'inherit' | 'ltr' | 'rtl'
  size?: {
    width?: Size
    height?: Size
    minHeight?: Size
    maxHeight?: Size
    overflow?: { value?: string }
  }
  background?: {
    type?: 'color' | 'image'
    colorValue?: string
    backgroundImageType?: 'scale-down' | 'fill' | 'contain' | 'cover'
    imageDetail?: { id?: string; [field: string]: unknown }
  }
  opacity?: { opacityValue?: number }
  font?: {
    fontFamily?: string
    fontSize?: number
    fontWeight?: string | number
    color?: string
    textAlign?: string
    verticalAlign?: string
    letterSpacing?: number
    lineHeight?: number
  }
  margin?: Sides<number>
  padding?: Sides<number>
  border?: { color?: string; style?: string; width?: number; show?: Sides<boolean> }
  radius?: { size?: number; position?: Sides<boolean> }
  shadow?: { color?: string; direction?: string; long?: number }
  /**
   * Distance in pixels from the edges in `relativePosition`. "left" means the start of the line, so the right edge in
   * Arabic.
   */
  position?: { x?: number; y?: number; relativePosition?: string }
  styleSwitch?: { value: number; options: { label: string; value: number }[] }
}
