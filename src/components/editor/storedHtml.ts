import { xssFilter } from '@/commons/texts/htmlFilter'
import { pastedLines } from '@/commons/texts/pastedLines'

/** A stored text as the editor takes it. */
export function toEditor(html: string): HTMLElement {
  const content = document.createElement('div')
  content.innerHTML = xssFilter(html, 'editor')
  // The editor gives empty lines their height by itself, and blanks between blocks are no text.
  for (const line of content.querySelectorAll('p > br:only-child'))
    if (!line.parentElement!.textContent) line.remove()
  const gaps = [...content.childNodes].filter(
    node => node.nodeType === Node.TEXT_NODE && !node.textContent!.trim(),
  )
  if (content.children.length) for (const gap of gaps) gap.remove()
  return content
}

/** The editor's text as it is stored. Readers see an empty line only when there is something in it. */
export function toStored(html: string): string {
  if (/^(<p><\/p>)?$/.test(html)) return ''
  return (
    html
      .replace(/<(p|div)([^>]*)><\/\1>/g, '<$1$2><br></$1>')
      // What a film may do is decided wherever it is shown.
      .replace(/(<iframe[^>]*?) sandbox="[^"]*"/g, '$1')
  )
}

const pastedTags = 'p h1 h2 h3 h4 br span strong b i em u sup sub img #text'.split(' ')
const tableTags = 'table thead tbody tr th td'.split(' ')

/** Pasted texts bring their lines, their pictures and the look of their words, and their tables where those may stay. */
export const fromClipboard = (html: string, keepsTables = false) =>
  xssFilter(pastedLines(html, keepsTables), 'custom', {
    ALLOWED_TAGS: keepsTables ? [...pastedTags, ...tableTags] : pastedTags,
    ALLOWED_ATTR: ['src', 'alt', 'colspan', 'rowspan'],
  })
