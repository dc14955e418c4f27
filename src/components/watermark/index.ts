import { h, render } from 'vue'
import { documentMark } from '@/store/companySettings/watermark'
import Watermark from './Watermark.vue'

export interface WatermarkOptions {
  /** Selector of the place that gets the mark, where no element is given. */
  el?: string
  /** Selector of what it covers. */
  warp?: string
  /** "pdf": exactly as high as that. */
  type?: string
}

/** What `Watermark` needs to know of the company's mark; nothing where there is none. */
export function watermarkProps(options: WatermarkOptions = {}, scope?: 'course' | 'knowledge') {
  const mark = documentMark(scope)
  return mark && { options, path: mark.file, opacity: mark.opacity, watermarkContent: mark.kind }
}

/**
 * Lays the company's mark into an element that is not drawn by a component of ours, such as a page of a document. It gets
 * one, however often it is asked for, and keeps it as long as it stands.
 */
export function mountWatermark(options: WatermarkOptions = {}, container?: Element | null) {
  const props = watermarkProps(options)
  const target = container ?? (options.el ? document.querySelector(options.el) : null)
  if (!props || !target || target.querySelector('.watemark-wp')) return
  const place = document.createElement('div')
  place.style.display = 'contents'
  target.prepend(place)
  render(h(Watermark, props), place)
}
