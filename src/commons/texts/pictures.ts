import { siteAddress } from '../addresses/addresses'

function changePictures(html: string, change: (picture: HTMLImageElement, source: string) => void) {
  if (!/<img\b/i.test(html)) return html
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  for (const picture of body.querySelectorAll<HTMLImageElement>('img[src]'))
    change(picture, picture.getAttribute('src')!)
  return body.innerHTML
}

/** The text with whole addresses: a site's own pictures are stored without its address. */
export const completePictures = (html: string) =>
  changePictures(html, (picture, source) => picture.setAttribute('src', siteAddress(source)))

/** A text that was written for a wide screen: its pictures keep their source alone. */
export const unsizedPictures = (html: string) =>
  changePictures(html, (picture, source) => {
    for (const name of picture.getAttributeNames()) picture.removeAttribute(name)
    picture.setAttribute('src', source)
    picture.alt = ''
  })
