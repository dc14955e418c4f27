interface Size {
  /** "1" as given, "2" as large as the content. */
  type?: '1' | '2'
  mode?: number
  value?: number | string
  /** "box-count": twelfths of the row. */
  unit?: 'box-count' | 'px' | '%'
}
interface Sides<T> {
  top?: T
  left?: T
  right?: T
  bottom?: T
}

/** How the box around a component looks. Groups that are not there leave the look to the component. */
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
  /** Pixels from the edges that `relativePosition` names; "left" is the side where reading begins. */
  position?: { x?: number; y?: number; relativePosition?: string }
  styleSwitch?: { value: number; options: { label: string; value: number }[] }
}
