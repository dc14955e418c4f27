import type { JSONContent } from '@tiptap/vue-3'
import { xssFilter } from '@/commons/texts/htmlFilter'
import { pastedLines } from '@/commons/texts/pastedLines'
import { escapeSigns, partsOf, tagOf, tagsToPlain } from '../../values/tags'

/** Converts texts with page values between their stored form and the editor. */

/** Older texts may contain HTML. */
const isMarkup = (text: string) => /<\w/.test(tagsToPlain(text))

const looks = 'span strong b i em u font sup sub a'.split(' ')
const kept = {
  ALLOWED_TAGS: [...looks, 'p', 'div', 'br', 'data', '#text'],
  ALLOWED_ATTR: ['value', 'style', 'class', 'color', 'size', 'face', 'href'],
}

/** Converts a stored text for the editor. Each reference becomes one element. */
export function toEditor(text: string): string {
  const content = partsOf(text)
    .map(part =>
      typeof part === 'string'
        ? part
        : `<data value="${escapeSigns(part.reference.join())}">${escapeSigns(part.title)}</data>`,
    )
    .join('')
  const words = isMarkup(text) ? content : content.replaceAll('\n', '</p><p>')
  const lines = /<(p|div)\b/.test(text) ? words : `<p>${words}</p>`
  return xssFilter(lines, 'custom', kept)
}

/** Cleans pasted content to plain text. References copied from another such text are kept. */
export const fromClipboard = (html: string) =>
  xssFilter(pastedLines(html).replace(/<(\/?)h\d\b/gi, '<$1p'), 'custom', {
    ALLOWED_TAGS: ['p', 'br', 'data', '#text'],
    ALLOWED_ATTR: ['value'],
  })

/** Escapes HTML. A typed "{" is escaped as well, where it would look like a reference. */
const storedWords = (words: string) =>
  words
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replaceAll('>', '&gt;')
    .replace(/\{(?=\d+,)/g, '&#123;')

interface Look {
  tag: string
  written: Record<string, string>
}
const withLook = (content: string, { tag, written }: Look) => {
  const attributes = Object.entries(written).map(([name, value]) => ` ${name}="${escapeSigns(value)}"`)
  return `<${tag}${attributes.join('')}>${content}</${tag}>`
}

function inlineText({ type, text = '', attrs, marks = [] }: JSONContent, lineBreak: string): string {
  if (type === 'hardBreak') return lineBreak
  const own = type === 'dataTag' ? tagOf(attrs!.title, attrs!.reference) : storedWords(text)
  return marks.reduceRight((content, mark) => withLook(content, mark.attrs as Look), own)
}

/** Converts the editor's content to its stored form. */
export function toStored({ content: lines = [] }: JSONContent): string {
  const hasLooks = lines.some(({ content = [] }) => content.some(({ marks }) => marks?.length))
  const lineBreak = hasLooks ? '<br>' : '\n'
  return lines
    .map(({ content = [] }) => content.map(part => inlineText(part, lineBreak)).join(''))
    .join(lineBreak)
}
