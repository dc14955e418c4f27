/** The sound or film that a question's text may hold. */
export interface QuestionMedia {
  mediaId: string
  name: string
  mediaType: 'mp3' | 'mp4'
}

/** The class of the placeholder that a player replaces. */
export const slotClass = 'question-media'

const filmExtensions = new Set('mp4 mpg mpeg mpe avi 3gp rm rmvb wmv mov flv mkv'.split(' '))
const idStart = 'preview-'

/** Audio and video are stored as an image whose id is "preview-<id>,<name>,<extension>". */
function read(html: string) {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  return { body, placeholders: [...body.querySelectorAll<HTMLElement>(`img.video-img[id^="${idStart}"]`)] }
}

/** The first file in a text. Its name may contain commas. */
export function setMediaData(html: string): QuestionMedia | undefined {
  const place = html.includes(idStart) && read(html).placeholders[0]
  if (!place) return undefined
  const [mediaId = '', ...rest] = place.id.slice(idStart.length).split(',')
  const extension = rest.pop()?.toLowerCase() ?? ''
  return { mediaId, name: rest.join(), mediaType: filmExtensions.has(extension) ? 'mp4' : 'mp3' }
}

/** The text with a placeholder instead of its first file. Others are removed. */
export function deleteQueImg(html: string): string {
  if (!html.includes(idStart)) return html
  const { body, placeholders } = read(html)
  const slot = document.createElement('div')
  slot.className = slotClass
  placeholders[0]?.replaceWith(slot)
  for (const other of placeholders.slice(1)) other.remove()
  return body.innerHTML
}
