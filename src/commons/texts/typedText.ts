import { escapeHtml } from './escapeHtml'

/** What somebody typed, as HTML that shows it just so. */
export const typedHtml = (text: string) => escapeHtml(text).replace(/\r?\n/g, '<br>')

const lines = 'p div li tr h1 h2 h3 h4 h5 h6 blockquote'

/** HTML as a text that can be typed on: its lines are those that one sees. */
export function typedText(html: string) {
  // Blanks before the first word count only inside a body.
  const { body } = new DOMParser().parseFromString(`<body>${html}`, 'text/html')
  for (const broken of body.querySelectorAll('br')) broken.replaceWith('\n')
  for (const line of body.querySelectorAll(lines.replaceAll(' ', ','))) line.append('\n')
  return body.textContent.replace(/\n$/, '')
}

/** The HTML to save after somebody looked at its text: a text that stayed as it was keeps its lists and pictures. */
export const savedHtml = (text: string, before = '') =>
  before && typedText(before) === text ? before : typedHtml(text)
