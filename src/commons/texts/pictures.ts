import { siteAddress } from '../addresses/addresses'

function changePictures(html: string, change: (picture: HTMLImageElement, source: string) => void) {
  if (!/<img\b/i.test(html)) return html
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  for (const picture of body.querySelectorAll<HTMLImageElement>('img[src]'))
    change(picture, picture.getAttribute('src')!)
  return body.innerHTML
}

/** Completes the addresses of images: texts store those of their own site without the origin. */
export const completePictures = (html: string) =>
  changePictures(html, (picture, source) => picture.setAttribute('src', siteAddress(source)))

/** Removes the size and style of images, for texts that were written for a wide screen. */
export const unsizedPictures = (html: string) =>
  changePictures(html, (picture, source) => {
    for (const name of picture.getAttributeNames()) picture.removeAttribute(name)
    picture.setAttribute('src', source)
    picture.alt = ''
  })
