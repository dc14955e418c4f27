import { rootVm } from '../rootView'

/** The site's own pictures are stored without its address. */
const pictureAddress = (source: string) =>
  source.includes('http') || /^(data:|blob:|\/\/)/i.test(source) ? source : rootVm.global.backendUrl + source

/**
 * Prepares what was written for a wide screen: its pictures keep their source alone. In notices and adverts a link
 * without a web address leads to the one that it shows (`linksByWords`).
 */
export function articleHtml(html = '', linksByWords = false): string {
  if (!html) return ''
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  for (const picture of body.querySelectorAll('img[src]')) {
    const bare = body.ownerDocument.createElement('img')
    bare.setAttribute('src', pictureAddress(picture.getAttribute('src')!))
    bare.alt = ''
    picture.replaceWith(bare)
  }
  for (const link of linksByWords ? body.querySelectorAll('a[href]') : [])
    if (!link.getAttribute('href')!.includes('http')) link.setAttribute('href', link.textContent.trim())
  return body.innerHTML
}
