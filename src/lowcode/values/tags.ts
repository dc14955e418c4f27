import type { ValueRef } from '../records/references'

/**
 * References in a text are stored as <input> tags, which editors show as buttons. Dictionaries use the plain form
 * "{2,uid,title}".
 */
const tag = /<input class="ant-tag ant-tag-blue" type="button" value="([^"]*)" data-params="([^"]*)"\s*\/?>/g

/** Escapes text for HTML, including attributes. */
export const escapeSigns = (text: string) => text.replace(/[&"<>]/g, sign => `&#${sign.charCodeAt(0)};`)
const unescapeAttribute = (text: string) =>
  text.replace(/&#(\d+);/g, (_, code) => String.fromCharCode(Number(code)))

export const tagOf = (title: string, params: string) =>
  `<input class="ant-tag ant-tag-blue" type="button" value="${escapeSigns(title)}" data-params="${escapeSigns(params)}">`

export const tagsToPlain = (text: string): string =>
  (text || '').replace(
    tag,
    (_, title, params) => `{${unescapeAttribute(params)},${unescapeAttribute(title)}}`,
  )

/** Only braces that begin with a number are references. Others are ordinary text. */
export const plainToTags = (text: string): string =>
  (text || '').replace(/\{(\d+,[^}]*)\}/g, (_, inside: string) => {
    const parts = inside.split(',')
    const title = parts.pop()!
    return tagOf(title, parts.join(','))
  })

export interface NumberedTag {
  title: string
  params: string
}

/** Replaces the tags by "{1}", "{2}" ... for translators. */
export function numberTags(text: string): string {
  let count = 0
  return text.replace(tag, () => `{${++count}}`)
}

export const extractTags = (text: string): Record<number, NumberedTag> =>
  Object.fromEntries(
    [...text.matchAll(tag)].map(([, title, params], index) => [
      index + 1,
      { title: unescapeAttribute(title!), params: unescapeAttribute(params!) },
    ]),
  )

/** Puts the tags back into translated texts. */
export const refillTags = (texts: Record<string, string>, tags: Record<number, NumberedTag>) =>
  Object.fromEntries(
    Object.entries(texts).map(([key, text]) => [
      key,
      text.replace(/\{(\d+)\}/g, (mark, number) => {
        const found = tags[Number(number)]
        return found ? tagOf(found.title, found.params) : mark
      }),
    ]),
  )

/** The HTML entities that stored texts can contain. */
const signs: Record<string, string> = {
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&nbsp;': ' ',
  '&#123;': '{',
  '&amp;': '&',
}
const readSigns = (text: string) => text.replace(/&(?:lt|gt|quot|nbsp|amp|#123);/g, sign => signs[sign]!)

export interface TagPart {
  reference: ValueRef
  title: string
}

/** Splits a text into plain text and references. */
export function partsOf(text: string): (string | TagPart)[] {
  // `split` returns plain text, a title and its parameters in turn.
  const pieces = text.split(tag)
  return pieces.flatMap((piece, index): (string | TagPart)[] => {
    if (index % 3 === 0) return piece ? [piece] : []
    if (index % 3 === 1) return []
    const [kind, ...path] = unescapeAttribute(piece).split(',')
    return [{ reference: [Number(kind), ...path], title: unescapeAttribute(pieces[index - 1]!) }]
  })
}

const read = new Map<string, (string | TagPart)[]>()

/**
 * Replaces each tag by the result of `valueOf`. Parsed texts are cached, as all cards of a list have the same one. In
 * HTML, entities stay as they are.
 */
export function fillTags(
  text: string,
  valueOf: (reference: ValueRef, title: string) => string,
  asMarkup = false,
): string {
  const words = asMarkup ? String : readSigns
  if (!text.includes('<input')) return words(text)
  let parts = read.get(text)
  if (!parts) read.set(text, (parts = partsOf(text)))
  return parts
    .map(part => (typeof part === 'string' ? words(part) : valueOf(part.reference, part.title)))
    .join('')
}
