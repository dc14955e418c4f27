/*
 * Layers the style from `appInfor` over the global one, as later spreads win where both set a
 * property.
 */
import type { CSSProperties } from 'vue'
import type { StyleConfig } from '../records/styles'
import { backgroundPicture } from './backgrounds'
import { config2style } from './config2style'
import type { PageInterface } from './pageInterface'

/** The CSS of the page itself. */
export function pageStyle(page: PageInterface): CSSProperties {
  const { global, profile, route } = page
  const isPlain = profile.hasPlainPersonalPages && route?.query.useType === 'personal'
  const { styleConfig } = page.appInfor
  // The global background colour below still applies to plain pages.
  const { padding: _, background: __, ...plain } = styleConfig ?? {}
  const own: StyleConfig | undefined = isPlain ? plain : styleConfig
  const { background, border, font } = global.appStyle ?? {}
  // Channels are taken by position, so the keys must be in red, green, blue order: 255, 0, 0 with
  // opacity 50 gives `rgba(255,0,0,50%)`.
  const color =
    background?.backgroundColor &&
    `rgba(${Object.values(background.backgroundColor).slice(0, 3)},${background.backgroundOpacity}%)`
  return {
    height: background?.height,
    background: color,
    ...border,
    ...font,
    ...config2style(own),
    ...backgroundPicture(own?.background),
  }
}
