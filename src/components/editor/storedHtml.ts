import { xssFilter } from '@/commons/texts/htmlFilter'
import { pastedLines } from '@/commons/texts/pastedLines'

/** Converts stored HTML for the editor. */
export function toEditor(html: string): HTMLElement {
  const content = document.createElement('div')
  content.innerHTML = xssFilter(html, 'editor')
  // The editor gives empty lines a height itself, and spaces between blocks would become text.
  for (const line of content.querySelectorAll('p > br:only-child'))
    if (!line.parentElement!.textContent) line.remove()
  const gaps = [...content.childNodes].filter(
    node => node.nodeType === Node.TEXT_NODE && !node.textContent!.trim(),
  )
  if (content.children.length) for (const gap of gaps) gap.remove()
  return content
}

/** Converts the editor's HTML for storing. An empty line needs content, or readers would not see it. */
export function toStored(html: string): string {
  if (/^(<p><\/p>)?$/.test(html)) return ''
  return (
    html
      .replace(/<(p|div)([^>]*)><\/\1>/g, '<$1$2><br></$1>')
      // `RichText` sets the restrictions for videos wherever it shows them.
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
