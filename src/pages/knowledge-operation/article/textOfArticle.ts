import { fileAddress } from '@/commons/addresses/files'

/** Stored media begin with the folder that all of them lie in, whatever address they were written with. */
const stored = (address: string) => address.match(/default\/.*/)?.[0] ?? address

/** A sharer's text with addresses that load: its films play in their place, and its pictures keep their source alone. */
export function textOfArticle(html = ''): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  for (const film of body.querySelectorAll('video[src]')) {
    const poster = film.getAttribute('poster')
    const look = {
      src: fileAddress(stored(film.getAttribute('src')!)),
      ...(poster && { poster: fileAddress(poster) }),
      controls: '',
      controlslist: 'nodownload',
      preload: poster ? 'none' : 'metadata',
      width: '100%',
      playsinline: 'true',
      'webkit-playsinline': 'true',
      'x5-playsinline': 'true',
      'x5-video-player-type': 'h5-page',
      'object-fit': 'contain',
    }
    const shown = body.ownerDocument.createElement('video')
    for (const [name, value] of Object.entries(look)) shown.setAttribute(name, value)
    film.replaceWith(shown)
  }
  for (const picture of body.querySelectorAll('img[src]')) {
    const shown = body.ownerDocument.createElement('img')
    shown.className = 'cover-img'
    shown.setAttribute('src', fileAddress(picture.getAttribute('src')!, true))
    picture.replaceWith(shown)
  }
  return body.innerHTML
}
