import type { CSSProperties } from 'vue'
import { backgroundPicture } from './backgrounds'
import { config2style } from './config2style'
import type { PageInterface } from './pageInterface'

/** The look of the page itself, behind its components. */
export function pageStyle({ appInfor: { styleConfig }, global }: PageInterface): CSSProperties {
  const { background, border, font } = global.appStyle ?? {}
  const color =
    background?.backgroundColor && `rgba(${background.backgroundColor},${background.backgroundOpacity}%)`
  return {
    height: background?.height,
    background: color,
    ...border,
    ...font,
    ...config2style(styleConfig),
    ...backgroundPicture(styleConfig?.background),
  }
}
