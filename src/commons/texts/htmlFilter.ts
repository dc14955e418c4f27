import createDOMPurify, { type Config } from 'dompurify'

/** "comment" is "content" without frames: members must not bring other pages into a thread. */
export type FilterMode = 'msg' | 'content' | 'comment' | 'custom' | ''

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
const configs: Record<'msg' | 'content' | 'comment', Config> = {
  msg: { ALLOWED_TAGS: [...textTags, '#text'], ALLOWED_ATTR: ['style', 'class'] },
  content,
  comment: { ...content, FORBID_TAGS: ['iframe'] },
}

const purifier = createDOMPurify(window)
const plainConfig = { ALLOW_DATA_ATTR: false, ALLOW_ARIA_ATTR: false }

/** Posts keep an emoji as "&#x1f600;"; it is drawn as a picture element, so that editors can count and remove it. */
function drawEmoji(html: string) {
  return html.replace(/&amp;#x([0-9a-f]{2,6});|&#x([0-9a-f]{2,6});/gi, (_, escaped, plain) => {
    const code = String(escaped ?? plain).toLowerCase()
    const glyph = String.fromCodePoint(Math.min(parseInt(code, 16), 0x10ffff))
    const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><text y="19" font-size="20">${glyph}</text></svg>`
    const src = `data:image/svg+xml,${encodeURIComponent(picture)}`
    return `<img class="emoji" style="width: 23px;height: 23px;" src="${src}" unicode="${code}">`
  })
}

/** The one filter that HTML from a server or a member passes before it is drawn. */
export function xssFilter(html: string, mode: FilterMode = '', options?: object): string {
  if (!html) return ''
  if (mode === 'custom') return purifier.sanitize(html, options as Config)
  if (mode === '') return purifier.sanitize(html)
  const filtered = purifier.sanitize(html, { ...configs[mode], ...plainConfig })
  return mode === 'msg' ? filtered : drawEmoji(filtered)
}

/** The text of some HTML alone, for titles and shared descriptions. */
export const filterHTMLTag = (html = ''): string =>
  purifier.sanitize(html, { RETURN_DOM: true })?.textContent ?? ''
