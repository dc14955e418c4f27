/** The sound or film that a question's text may hold. */
export interface QuestionMedia {
  mediaId: string
  name: string
  mediaType: 'mp3' | 'mp4'
}

/** Marks the place in a question's text that a player takes. */
export const slotClass = 'question-media'

const filmExtensions = new Set('mp4 mpg mpeg mpe avi 3gp rm rmvb wmv mov flv mkv'.split(' '))
const idStart = 'preview-'

/** A picture stands for the file: its id reads "preview-<id>,<name>,<extension>". */
function read(html: string) {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  return { body, placeholders: [...body.querySelectorAll<HTMLElement>(`img.video-img[id^="${idStart}"]`)] }
}

/** The first file of a text. A name may hold commas itself. */
export function setMediaData(html: string): QuestionMedia | undefined {
  const place = html.includes(idStart) && read(html).placeholders[0]
  if (!place) return undefined
  const [mediaId = '', ...rest] = place.id.slice(idStart.length).split(',')
  const extension = rest.pop()?.toLowerCase() ?? ''
  return { mediaId, name: rest.join(), mediaType: filmExtensions.has(extension) ? 'mp4' : 'mp3' }
}

/** The text with an empty slot in place of its first file; there is one player at most. */
export function deleteQueImg(html: string): string {
  if (!html.includes(idStart)) return html
  const { body, placeholders } = read(html)
  const slot = document.createElement('div')
  slot.className = slotClass
  placeholders[0]?.replaceWith(slot)
  for (const other of placeholders.slice(1)) other.remove()
  return body.innerHTML
}
