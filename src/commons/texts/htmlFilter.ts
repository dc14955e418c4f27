import createDOMPurify, { type Config } from 'dompurify'
import { mayStandInText } from '../addresses/addresses'
import { climbs } from '../addresses/pathParts'
import { frameSandbox } from '../addresses/webAddress'

/**
 * "comment" is "content" without frames, as members must not embed other pages in a discussion. "certificate" keeps the
 * boxes of a template. "article" recognises shared videos by their cover pictures. "editor" also keeps the attributes
 * that are not shown, as the text is saved again.
 */
export type FilterMode = 'msg' | 'content' | 'comment' | 'certificate' | 'article' | 'editor' | 'custom' | ''

const textTags = 'p span strong i font sup sub b em h1 h2 h3 h4 br u div ol dd dt'.split(' ')
const contentTags = [
  ...textTags,
  ...'img svg table tbody thead tr td a blockquote iframe li ul pre video'.split(' '),
]
const contentAttributes = (
  'style href alt class src width height colspan id align valign cellspacing cellpadding border ' +
  'list-type list-style-type list-style-position controls webkit-playsinline playsinline x5-playsinline controlslist'
).split(' ')

const content: Config = { ALLOWED_TAGS: [...contentTags, '#text'], ALLOWED_ATTR: contentAttributes }
const configs: Record<Exclude<FilterMode, 'custom' | ''>, Config> = {
  msg: { ALLOWED_TAGS: [...textTags, '#text'], ALLOWED_ATTR: ['style', 'class'] },
  content,
  comment: { ...content, FORBID_TAGS: ['iframe'] },
  certificate: {
    ...content,
    ALLOWED_TAGS: [...contentTags, '#text', 'label'],
    FORBID_TAGS: ['iframe', 'video', 'a'],
  },
  article: {
    ...content,
    ALLOWED_ATTR: [...contentAttributes, 'poster', 'preload', 'object-fit', 'x5-video-player-type'],
  },
  editor: {
    ALLOWED_TAGS: content.ALLOWED_TAGS,
    ADD_ATTR:
      'allowfullscreen frameborder object-fit webkit-playsinline x5-playsinline x5-video-player-type'.split(
        ' ',
      ),
  },
}

const purifier = createDOMPurify(window)
// Prefixes ids and names in a text, so that they cannot replace ids or globals of the client.
const namesApart: Config = { SANITIZE_NAMED_PROPS: true }
const plainConfig: Config = { ...namesApart, ALLOW_DATA_ATTR: false, ALLOW_ARIA_ATTR: false }

const addressAttributes = ['src', 'poster', 'background', 'href', 'xlink:href']

/** Decodes CSS escapes, as the browser does: "\75rl(" is "url(". */
const withoutEscapes = (style: string) =>
  style.replace(/\\([\da-f]{1,6})\s?|\\(.)/gi, (_, code?: string, letter?: string) =>
    code ? String.fromCodePoint(Math.min(parseInt(code, 16), 0x10ffff)) : letter!,
  )

/** Checks each address in a text with several. Whatever stands between two of them may belong to either. */
const mayHoldAll = (words: string) =>
  words
    .replace(/[\t\r\n]/g, '')
    .split(/[\s"'(),;]+/)
    .every(word => !climbs(word) && mayStandInText(word))

function mayStay({ name, value }: Attr, { namespaceURI }: Element) {
  if (addressAttributes.includes(name)) return mayStandInText(value)
  if (name === 'srcset') return mayHoldAll(value)
  // SVG elements also have attributes with CSS.
  if (name !== 'style' && !namespaceURI?.endsWith('svg')) return true
  const style = withoutEscapes(value)
  return !/(url|image|image-set|src)\s*\(/i.test(style) || mayHoldAll(style)
}

purifier.addHook('afterSanitizeAttributes', element => {
  const refused = [...element.attributes].filter(attribute => !mayStay(attribute, element))
  for (const { name } of refused) element.removeAttribute(name)
  if (element.localName === 'iframe')
    element.setAttribute('sandbox', frameSandbox(element.getAttribute('src') ?? ''))
})

/** An emoji that was escaped twice, a flag, or an emoji with everything joined to it. */
const emoji =
  /&#x([\da-f]{4,6});|\p{RI}{2}|(?:\p{Emoji_Presentation}|\p{Extended_Pictographic}\ufe0f)(?:\p{Emoji_Modifier}|\ufe0f|\u200d\p{Extended_Pictographic})*/giu

function emojiPicture(glyph: string) {
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><text y="19" font-size="20">${glyph}</text></svg>`
  const picture = document.createElement('img')
  picture.className = 'emoji'
  picture.style.cssText = 'width: 23px;height: 23px;'
  picture.src = `data:image/svg+xml,${encodeURIComponent(drawing)}`
  picture.alt = glyph
  picture.setAttribute('unicode', Array.from(glyph, part => part.codePointAt(0)!.toString(16)).join('-'))
  return picture
}

/** Posts store an emoji as "&#x1f600;". It is shown as an image, so that editors can count and delete it. */
function drawEmoji(content: Element) {
  const walker = document.createTreeWalker(content, NodeFilter.SHOW_TEXT)
  const texts: Text[] = []
  while (walker.nextNode()) texts.push(walker.currentNode as Text)
  for (const text of texts) {
    const parts: (string | Node)[] = []
    let end = 0
    for (const { 0: found, 1: code, index } of text.data.matchAll(emoji)) {
      const glyph = code ? String.fromCodePoint(Math.min(parseInt(code, 16), 0x10ffff)) : found
      parts.push(text.data.slice(end, index), emojiPicture(glyph))
      end = index + found.length
    }
    if (parts.length) text.replaceWith(...parts, text.data.slice(end))
  }
}

/** A "<" that starts no tag, as in "a<b" or "a<b and b>c": a tag's name is followed by its end or by attributes. */
const plainSigns = /<(?=\/?[a-z])(?!\/?[a-z][\w:-]*(?:\s*\/?|\s[^>=]*=[^>]*)>)/gi

/** Sanitises HTML from a server or a member. All such HTML must pass this before it is shown. */
export function xssFilter(html: string, mode: FilterMode = '', options?: object): string {
  if (!html) return ''
  if (mode === 'custom') return purifier.sanitize(html, { ...namesApart, ...options })
  if (mode === '') return purifier.sanitize(html, namesApart)
  if (mode === 'editor') return purifier.sanitize(html, { ...configs.editor, ...namesApart })
  if (mode === 'msg' || mode === 'certificate')
    return purifier.sanitize(html, { ...configs[mode], ...plainConfig })
  const text = mode === 'comment' ? html.replace(plainSigns, '&lt;') : html
  const content = purifier.sanitize(text, { ...configs[mode], ...plainConfig, RETURN_DOM: true })!
  drawEmoji(content)
  return content.innerHTML
}

/** The plain text of some HTML, for titles and descriptions of shared pages. */
export const filterHTMLTag = (html = ''): string =>
  purifier.sanitize(html, { RETURN_DOM: true })?.textContent ?? ''
