import { getLocalBackendUrl } from '@/commons/addresses/addresses'

export const longestComment = 500

/** Browsers put some lines into elements, at times the first one, too. */
const isLine = (node: Node) =>
  node instanceof HTMLElement && !(node instanceof HTMLImageElement || node instanceof HTMLBRElement)

/** Whether a line ends before this node without a break that says so. */
function beginsLine(node: Node) {
  const before = node.previousSibling
  if (!before || before instanceof HTMLBRElement) return false
  return isLine(before) || (isLine(node) && !before.textContent?.endsWith('\n'))
}

/** What was typed into a field, as it is sent: words, line breaks and the paths of emoji pictures. */
export function markupOf(field: Element): string {
  const parts = [...field.childNodes].map(node => (beginsLine(node) ? '<br>' : '') + markupOfPart(node))
  return parts.join('')
}

function markupOfPart(node: Node) {
  if (node instanceof HTMLImageElement) return `<img src="${node.dataset.path}">`
  if (node instanceof HTMLBRElement) return '<br>'
  // A break at the end of a line only holds it open.
  if (node instanceof HTMLElement) return markupOf(node).replace(/<br>$/, '')
  const text = document.createElement('i')
  text.textContent = node.textContent
  return text.innerHTML.replace(/\r?\n/g, '<br>')
}

/** An emoji picture counts as one character. */
export function lengthOf(markup: string): number {
  const pictures = markup.match(/<img\b/g)?.length ?? 0
  const words = document.createElement('i')
  words.innerHTML = markup.replace(/<[^>]*>/g, '')
  return (words.textContent ?? '').length + pictures
}

export const isBlank = (markup: string) => !markup.replace(/<br>|&nbsp;|\s/g, '')

/** A stored comment with the full addresses of its pictures. */
export function shownComment(markup: string): string {
  const { body } = new DOMParser().parseFromString(markup, 'text/html')
  for (const picture of body.querySelectorAll('img')) {
    const path = picture.getAttribute('src') ?? ''
    const src = path.includes('http')
      ? path
      : `${getLocalBackendUrl().replace(/\/*$/, '')}/${path.replace(/^\/+/, '')}`
    const shown = body.ownerDocument.createElement('img')
    shown.className = 'emoji'
    shown.src = src
    picture.replaceWith(shown)
  }
  return body.innerHTML
}
