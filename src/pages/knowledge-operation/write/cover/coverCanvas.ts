/*
 * Shows a cover as movable elements and paints the same cover on a canvas. Both read the styles in
 * the config, and dragging writes new places into them, so the caller's object changes too. The
 * constructor builds the elements first and then starts a drawing; each drop starts another.
 * Drawings wait for pictures to load, so they are numbered, and only the latest may hand over its
 * canvas.
 */
import { getModuleCoverUrlNotCDN } from '@/commons/addresses/files'
import { defaultCover } from '@/commons/covers'
import { writeText } from './coverText'
import { letDrag } from './dragging'

/** Styles of an element, and beside them the area's text, picture and switch under keys of their own. */
export type AreaStyle = Record<string, string | undefined>

interface CoverArea {
  /**
   * The key under which the styles of this area are found in the config.
   */
  code: string
  /** This area is the whole cover. */
  isParent?: boolean
  /** The key of the text, of the background's picture, and of the switch with the value that shows the area. */
  titleCode?: string
  backgroundCode?: string
  showConfig?: { code: string; on: string | number }
  showShadow?: boolean
  className?: string
  /** Stands there while the area has no text. */
  label?: string
}

export interface CoverConfig {
  options: CoverArea[]
  /** By the code of the area; "logo" is one more. */
  styles: Record<string, AreaStyle>
  /**
   * Only an explicit false stops dragging; left out, the areas can be moved.
   */
  dragable?: boolean
  dragX?: boolean
  dragY?: boolean
  dragSurplusPercent?: number | string
  /**
   * Only false keeps the canvas from being drawn; the elements are shown all the same.
   */
  drawable?: boolean
  isDrawDefaultLogo?: boolean
  /**
   * May run twice for one drawing: if the background has no picture, once before the logo is
   * loaded and once after.
   */
  afterCanvasRender?: (cover: CoverCanvas) => void
  change?: (moved: { areaCode: string; top?: string; left?: string }) => void
}

/**
 * Drops the unit and rounds: "12.6px" is 13. A missing length is 0.
 */
const pixels = (length = '0') => Math.round(parseFloat(length))
/**
 * Takes the address out of a style: url("a.png") gives a.png. What is not a single url() gives an
 * empty text.
 */
const pictureIn = (background = '') => background.match(/^url\(["']?(.*?)["']?\)$/)?.[1] ?? ''

async function loadPicture(address: string) {
  // `crossOrigin` is set before `src`, since the request starts with `src`. A picture from
  // elsewhere loaded without it would taint the canvas, which could then not be exported.
  const picture = Object.assign(new Image(), { crossOrigin: 'anonymous', src: address })
  await picture.decode()
  return picture
}

function box(className: string, parent: HTMLElement) {
  const element = Object.assign(document.createElement('div'), { className })
  return parent.appendChild(element)
}

/** A cover of texts and a logo that can be moved about, and its picture. */
export class CoverCanvas {
  /** The last finished picture. */
  canvasObject?: HTMLCanvasElement
  private readonly root: HTMLElement
  private readonly logo?: HTMLElement
  private readonly parent: CoverArea
  private readonly areas: CoverArea[]
  /**
   * The number of the latest drawing; an older one sees that it no longer matches.
   */
  private drawings = 0

  constructor(
    mount: HTMLElement | string,
    private readonly config: CoverConfig,
  ) {
    const place = typeof mount === 'string' ? document.querySelector<HTMLElement>(mount) : mount
    if (!place) throw new Error('画布挂载点有误')
    const { options, styles } = config
    // The options need one area with `isParent`: its code is read below without a check.
    this.parent = options.find(({ isParent }) => isParent)!
    this.areas = options.filter(({ isParent }) => !isParent)
    // A mount holds one cover at a time; an earlier one makes room.
    place.querySelector(':scope > .cover-canvas')?.remove()
    this.root = box('cover-canvas', place)
    const cover = box('cover-pContainer', this.root)
    const background = this.background()
    Object.assign(cover.style, { position: 'relative', overflow: 'hidden' }, styles[this.parent.code])
    // Set after the styles, since this shorthand replaces their background. The quoting keeps
    // brackets and quotes in the address from ending the url.
    if (background) cover.style.background = `url(${JSON.stringify(background)}) center / 100% 100%`
    for (const area of this.areas) this.showArea(area, cover)
    if (styles.logo) this.logo = this.showLogo(styles.logo, cover)
    // Comes last, because it reads the address that `showLogo` has written into the logo's style.
    void this.draw()
  }

  /** Takes the cover away; a picture that is still being drawn is dropped. */
  remove() {
    // The raised number makes `finish` of a running drawing return without a call.
    this.drawings += 1
    this.root.remove()
  }

  private background() {
    const path = this.config.styles[this.parent.code]?.[this.parent.backgroundCode ?? '']
    return path && getModuleCoverUrlNotCDN(path)
  }

  /**
   * An area without styles gets an empty object that stays in the config, so that a later move is
   * kept there.
   */
  private styleOf = ({ code }: CoverArea) => (this.config.styles[code] ??= {})
  private textOf = (area: CoverArea) => this.styleOf(area)[area.titleCode ?? ''] || area.label || ''
  /**
   * Compared as texts, so 1 matches "1". An area without a switch is shown.
   */
  private isShown = (area: CoverArea) =>
    !area.showConfig || String(this.styleOf(area)[area.showConfig.code]) === String(area.showConfig.on)

  private showArea(area: CoverArea, cover: HTMLElement) {
    const { config } = this
    const isDragable = config.dragable !== false
    const style = this.styleOf(area)
    const element = box(`cover-sContainer ${area.className ?? ''}`.trim(), cover)
    element.textContent = this.textOf(area)
    // The order counts: the area's styles may replace the position, while the cursor, touch and
    // visibility settings after them win.
    Object.assign(element.style, { position: 'absolute' }, style, {
      cursor: isDragable ? 'all-scroll' : 'auto',
      // Else the page would scroll under the finger.
      touchAction: isDragable ? 'none' : 'auto',
      userSelect: 'none',
      ...(area.showShadow && { textShadow: `0 2px 4px ${style.color ?? ''}` }),
      ...(!this.isShown(area) && { display: 'none' }),
    })
    if (!isDragable) return
    // Writes to the style for the next drawing and to the element for the eye. The canvas follows
    // only on the drop.
    const moved = (place: { left: string; top: string }) => {
      Object.assign(style, place)
      Object.assign(element.style, place)
    }
    // `change` does not wait for the new picture, which is announced by `afterCanvasRender`.
    letDrag(cover, element, config, moved, () => {
      void this.draw()
      config.change?.({ areaCode: area.code, top: style.top, left: style.left })
    })
  }

  private showLogo(style: AreaStyle, cover: HTMLElement) {
    const path = this.config.isDrawDefaultLogo ? defaultCover('class') : pictureIn(style['background-image'])
    // Written back into the shared style, where `draw` finds it. Without a path it stays empty,
    // and no logo is drawn.
    style['background-image'] = path && `url("${getModuleCoverUrlNotCDN(path)}")`
    const element = box('cover-logo', cover)
    Object.assign(element.style, { position: 'absolute', backgroundSize: '100% 100%' }, style)
    if (style.switchStatus !== '1') element.style.display = 'none'
    return element
  }

  private async draw() {
    const { config, parent } = this
    if (config.drawable === false) return
    // Taken before the first wait, so that a later call makes this drawing outdated.
    const drawing = (this.drawings += 1)
    const style = this.styleOf(parent)
    const canvas = document.createElement('canvas')
    canvas.width = pixels(style.width)
    canvas.height = pixels(style.height)
    const pen = canvas.getContext('2d')!
    const finish = () => {
      if (drawing !== this.drawings) return
      this.canvasObject = canvas
      config.afterCanvasRender?.(this)
    }

    const background = this.background()
    // A picture that fails to load counts as none, and the plain colour is painted instead.
    const picture = background ? await loadPicture(background).catch(() => undefined) : undefined
    if (picture) pen.drawImage(picture, 0, 0, canvas.width, canvas.height)
    else {
      pen.fillStyle = style.backgroundColor ?? '#fff'
      pen.fillRect(0, 0, canvas.width, canvas.height)
    }
    // Painted after the background, which would otherwise cover the texts.
    for (const area of this.areas)
      if (this.isShown(area)) writeText(pen, this.textOf(area), this.styleOf(area), area.showShadow)

    const hasLogo = config.styles.logo?.switchStatus === '1' && config.styles.logo['background-image']
    // Without a background picture the cover is handed over at once, even if a logo follows on the
    // same canvas. With one, it waits for the logo.
    if (!picture || !hasLogo) finish()
    if (!hasLogo) return
    // A logo that cannot be loaded is left out, and the cover is still finished.
    await this.drawLogo(pen, config.styles.logo!).catch(() => undefined)
    finish()
  }

  private async drawLogo(pen: CanvasRenderingContext2D, style: AreaStyle) {
    const address = pictureIn(style['background-image'])
    const picture = await loadPicture(address)
    if (!address.startsWith('data:image/png')) {
      const { naturalWidth, naturalHeight } = picture
      // The height stays and the width follows the picture: 200 by 100 at a height of 40px becomes
      // 80px wide. The element takes it too, so that page and canvas agree.
      style.width = `${Math.round((naturalWidth / naturalHeight) * pixels(style.height))}px`
      this.logo!.style.width = style.width
    }
    const { left, top, width, height } = style
    pen.drawImage(picture, pixels(left), pixels(top), pixels(width), pixels(height))
  }
}
