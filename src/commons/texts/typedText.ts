import { escapeHtml } from './escapeHtml'

/** Typed text as HTML, with its line breaks. */
export const typedHtml = (text: string) => escapeHtml(text).replace(/\r?\n/g, '<br>')

const lines = 'p div li tr h1 h2 h3 h4 h5 h6 blockquote'

/** HTML as editable text, with the same lines. */
export function typedText(html: string) {
  // Spaces before the first word are only kept inside a body.
  const { body } = new DOMParser().parseFromString(`<body>${html}`, 'text/html')
  for (const broken of body.querySelectorAll('br')) broken.replaceWith('\n')
  for (const line of body.querySelectorAll(lines.replaceAll(' ', ','))) line.append('\n')
  return body.textContent.replace(/\n$/, '')
}

/** The HTML to save for an edited text. An unchanged text keeps its original HTML, with lists and images. */
export const savedHtml = (text: string, before = '') =>
  before && typedText(before) === text ? before : typedHtml(text)
