/*
 * Shows pictures in a PhotoSwipe gallery inside a given element of the page. Each photo becomes a
 * slide, sized from a thumbnail on the page, from the photo's own numbers, or, if neither is
 * known, from the picture once it has loaded. Changes of the slide and the end of the gallery are
 * reported through callbacks. A picture that fails gives way to a message with a retry, which
 * loads that slide again.
 */
import type PhotoSwipe from 'photoswipe'
import type { PhotoSwipeOptions, SlideData } from 'photoswipe'
import { getModuleCoverUrlNotCDN } from '@/commons/addresses/files'
import type { Time } from '@/commons/formats/time'
import { loadPart } from '@/commons/settings/lostCode'
import { t } from '@/commons/texts/i18n'
import { mountWatermark } from '../watermark'
import { whyNotShown } from './reasons'

/** A picture to show in full size. If its size is missing, it is measured after loading. */
export interface Photo {
  /** Stored path or address. */
  src: string
  w?: number
  h?: number
  name?: string
  createTime?: Time
}

export type GalleryOptions = PhotoSwipeOptions & {
  /** Zooms in at once, for wide plans that are read from the top. */
  courseZoomReset?: boolean
  /**
   * Zoom level for `courseZoomReset`, 1 if missing. Level 1 is the fitted size, so a picture 1500
   * wide is then drawn 750 wide.
   */
  zoomx?: number
}
export type Gallery = Pick<PhotoSwipe, 'destroy'>

interface Opening {
  /** In place of the usual ones. */
  options?: GalleryOptions
  /** Reads the sizes from the page's images with the class "preview-img". */
  sizesFromPage?: boolean
  marked?: boolean
  changed(index: number): void
  closed(): void
}

/**
 * A caller's `options` replace these as a whole; the two are not merged.
 */
const usual: GalleryOptions = {
  closeOnVerticalDrag: false,
  imageClickAction: 'zoom',
  bgClickAction: false,
  tapAction: false,
  doubleTapAction: 'zoom',
  hideAnimationDuration: 0,
}

/** Wider pictures would open too large. */
const widest = 750
/**
 * Keeps the proportions and never enlarges: 1500 × 1000 becomes 750 × 500, while 600 × 400 stays
 * as it is.
 */
const fitted = (width: number, height: number) => {
  const factor = Math.min(1, widest / width)
  return { width: width * factor, height: height * factor }
}

const zoomAfter = 350

/** The error message for a picture, with a retry. */
function failureOf(address: string, retry: () => void) {
  const place = document.createElement('div')
  place.className = 'pswp__error-msg'
  const words = document.createElement('p')
  const button = document.createElement('button')
  button.textContent = t('lkh.client.retry')
  button.onclick = retry
  place.append(words, button)
  // No failure is passed, so the reason has to be found from the address. The paragraph is empty
  // until it arrives, but the retry already works.
  void whyNotShown(undefined, address).then(reason => (words.textContent = reason))
  return place
}

/** Opens a gallery in an element of the page. */
export async function openGallery(
  stage: HTMLElement,
  photos: readonly Photo[],
  index: number,
  { options = usual, sizesFromPage, marked, changed, closed }: Opening,
): Promise<Gallery> {
  const [{ default: PhotoSwipe }] = await loadPart(() =>
    Promise.all([import('photoswipe'), import('photoswipe/style.css')]),
  )
  const thumbnails = sizesFromPage ? document.querySelectorAll<HTMLImageElement>('img.preview-img') : []
  const measured = new Set<SlideData>()
  const dataSource = photos.map(({ src, w, h, name }, at): SlideData => {
    // Thumbnails are matched to photos by position. `w` and `h` apply only where there is no
    // thumbnail; one that has not loaded reports 0, which counts as an unknown size.
    const { naturalWidth = w, naturalHeight = h } = thumbnails[at] ?? {}
    const slide: SlideData = { src: getModuleCoverUrlNotCDN(src), alt: name }
    // A square as wide as the stage holds the place. The slide stays out of `measured`, so
    // `loadComplete` corrects it.
    if (!naturalWidth || !naturalHeight)
      return Object.assign(slide, { width: stage.clientWidth, height: stage.clientWidth })
    measured.add(slide)
    return Object.assign(slide, fitted(naturalWidth, naturalHeight))
  })
  const gallery = new PhotoSwipe({
    ...options,
    index,
    dataSource,
    appendToEl: stage,
    getViewportSizeFn: () => ({ x: stage.clientWidth, y: stage.clientHeight }),
    showHideAnimationType: 'none',
    pinchToClose: false,
    trapFocus: false,
    arrowPrev: false,
    arrowNext: false,
    close: false,
    zoom: false,
    counter: false,
  })
  gallery.on('change', () => changed(gallery.currIndex))
  gallery.on('destroy', closed)
  gallery.on('loadComplete', ({ slide, content, isError }) => {
    const { element, data } = content
    if (isError || !(element instanceof HTMLImageElement)) return
    // Noted before the refresh, which loads the slide again. The second `loadComplete` then goes
    // on to the watermark and the zoom instead of measuring without end.
    if (!measured.has(data)) {
      measured.add(data)
      Object.assign(data, fitted(element.naturalWidth, element.naturalHeight))
      return gallery.refreshSlideContent(slide.index)
    }
    if (marked) mountWatermark({ warp: '.pswp__img' }, slide.container)
    if (options.courseZoomReset)
      setTimeout(() => slide.zoomTo(options.zoomx ?? 1, { x: stage.clientWidth / 2, y: 0 }, 350), zoomAfter)
  })
  gallery.addFilter('contentErrorElement', (_, content) =>
    failureOf(content.data.src!, () => gallery.refreshSlideContent(content.index)),
  )
  gallery.init()
  return gallery
}
