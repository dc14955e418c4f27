import type { JSONContent } from '@tiptap/vue-3'
import { xssFilter } from '@/commons/texts/htmlFilter'
import { pastedLines } from '@/commons/texts/pastedLines'
import { escapeSigns, partsOf, tagOf, tagsToPlain } from '../../values/tags'

/** Sentences with values of the page in them: how they are stored, and how the editor takes them. */

/** Older texts may hold more than words. */
const isMarkup = (text: string) => /<\w/.test(tagsToPlain(text))

const looks = 'span strong b i em u font sup sub a'.split(' ')
const kept = {
  ALLOWED_TAGS: [...looks, 'p', 'div', 'br', 'data', '#text'],
  ALLOWED_ATTR: ['value', 'style', 'class', 'color', 'size', 'face', 'href'],
}

/** A stored text, its references written as tags. A value stands in it as one element. */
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

/** What was copied elsewhere comes as its words; values that were copied from such a text stay what they are. */
export const fromClipboard = (html: string) =>
  xssFilter(pastedLines(html).replace(/<(\/?)h\d\b/gi, '<$1p'), 'custom', {
    ALLOWED_TAGS: ['p', 'br', 'data', '#text'],
    ALLOWED_ATTR: ['value'],
  })

/** As markup writes them; a brace that would begin a reference is none. */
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

/** The editor's content as it is stored, with its references as tags. */
export function toStored({ content: lines = [] }: JSONContent): string {
  const hasLooks = lines.some(({ content = [] }) => content.some(({ marks }) => marks?.length))
  const lineBreak = hasLooks ? '<br>' : '\n'
  return lines
    .map(({ content = [] }) => content.map(part => inlineText(part, lineBreak)).join(''))
    .join(lineBreak)
}
