/** Scales the root font: pages use rem, so they follow the width of the screen. */
export interface FontScaler {
  dpr: number
  maxWidth: number
  designWidth?: number
  tid?: ReturnType<typeof setTimeout>
  /** Called after each change. */
  callback?: () => void
  px2rem(px: number | string, designWidth?: number): number
  rem2px(rem: number, designWidth?: number): number
  mresize(): void
}

declare global {
  interface Window {
    hotcss: FontScaler
  }
}

/** The root font size in pixels. */
export function rootFontSize({
  width,
  height,
  maxWidth,
  dpr,
}: {
  width: number
  height: number
  maxWidth: number
  dpr: number
}) {
  if (width - height > 100) return 25
  const drawn = maxWidth && width / dpr > maxWidth ? maxWidth * dpr : width
  return ((width > 375 ? 19.25 : 20) * drawn) / 320
}

/** The factor from the 375-pixel design to the screen, for what is drawn without CSS. */
export const screenScale = () =>
  parseFloat(getComputedStyle(document.documentElement).fontSize) / 23.4375 || 1

function readMeta(scaler: FontScaler) {
  const content = document.querySelector('meta[name="hotcss"]')?.getAttribute('content') ?? ''
  const value = (name: string) => Number(content.match(new RegExp(`${name}=([\\d.]+)`))?.[1]) || undefined
  scaler.dpr = value('initial-dpr') ?? scaler.dpr
  scaler.maxWidth = value('max-width') ?? scaler.maxWidth
  scaler.designWidth = value('design-width')
}

function setViewport(dpr: number) {
  const name = 'viewport'
  let meta = document.querySelector(`meta[name="${name}"]`)
  if (!meta) {
    meta = document.head.appendChild(document.createElement('meta'))
    meta.setAttribute('name', name)
  }
  const scale = 1 / dpr
  meta.setAttribute(
    'content',
    `width=device-width, initial-scale=${scale}, minimum-scale=${scale}, maximum-scale=${scale}, user-scalable=no, viewport-fit=cover`,
  )
}

export function startFontScaling() {
  const root = document.documentElement
  const scaler: FontScaler = {
    dpr: Math.min(3, Math.max(1, Math.floor(window.devicePixelRatio || 1))),
    maxWidth: 640,
    px2rem: (px, designWidth = scaler.designWidth) => (320 * parseInt(String(px), 10)) / designWidth! / 20,
    rem2px: (rem, designWidth = scaler.designWidth) => (20 * rem * designWidth!) / 320,
    mresize() {
      const width = root.getBoundingClientRect().width || window.innerWidth
      if (!width) return
      const { maxWidth, dpr } = scaler
      root.style.fontSize = `${rootFontSize({ width, height: root.offsetHeight, maxWidth, dpr })}px`
      scaler.callback?.()
    },
  }
  readMeta(scaler)
  window.hotcss = scaler
  root.setAttribute('data-dpr', String(scaler.dpr))
  root.setAttribute('max-width', String(scaler.maxWidth))
  if (scaler.designWidth) root.setAttribute('design-width', String(scaler.designWidth))
  setViewport(scaler.dpr)
  scaler.mresize()
  window.addEventListener('load', scaler.mresize)
  setTimeout(scaler.mresize, 333)
  window.addEventListener('resize', () => {
    clearTimeout(scaler.tid)
    scaler.tid = setTimeout(scaler.mresize, 33)
  })
}
