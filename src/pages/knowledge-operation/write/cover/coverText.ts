import type { AreaStyle } from './coverCanvas'

/** Letters of scripts that part their words by blanks. */
const inWord = /[^\s\u2e80-\uffef]/
const lastWord = /^(.*\s)([^\s\u2e80-\uffef]+)$/

/** Breaks a text at the letter with which it reaches the width of its area, and words before they begin. */
export function linesOf(text: string, width: number, widthOf: (text: string) => number): string[] {
  const lines = ['']
  let used = 0
  for (const letter of text) {
    used += widthOf(letter)
    const line = lines.at(-1)!
    if (used >= width && line) {
      const [, before = line, word = ''] = (inWord.test(letter) && line.match(lastWord)) || []
      lines[lines.length - 1] = before.trimEnd()
      lines.push(word)
      used = word ? widthOf(word + letter) : used - width
    }
    if (lines.at(-1) || letter.trim()) lines[lines.length - 1] += letter
  }
  return lines
}

/** The room above and below the letters of a line. */
function halfLeading(lineHeight: string | undefined, fontSize: number) {
  const height = parseFloat(lineHeight ?? '')
  if (Number.isNaN(height)) return 0
  return ((/^[\d.]+$/.test(lineHeight!) ? height * fontSize : height) - fontSize) / 2
}

const startOf = { left: 0, center: 0.5, right: 1 }

/** Writes the text of an area where its element shows it. */
export function writeText(pen: CanvasRenderingContext2D, text: string, style: AreaStyle, hasShadow = false) {
  const { fontStyle = 'normal', fontVariant = 'normal', fontWeight = 'normal', color = '#000' } = style
  const { fontSize = '12px', fontFamily = 'sans-serif' } = style
  const width = parseFloat(style.width ?? '0')
  const letters = parseFloat(fontSize)
  const leading = halfLeading(style.lineHeight, letters)
  const align = (style.textAlign ?? 'left') as keyof typeof startOf

  pen.save()
  pen.font = [fontStyle, fontVariant, fontWeight, fontSize, fontFamily].join(' ')
  pen.fillStyle = color
  pen.textAlign = align
  pen.textBaseline = 'bottom'
  pen.direction = style.direction === 'rtl' ? 'rtl' : 'ltr'
  if (hasShadow) Object.assign(pen, { shadowColor: color, shadowOffsetY: 2, shadowBlur: 4 })
  const x = parseFloat(style.left ?? '0') + width * startOf[align] + 2
  const bottom = parseFloat(style.top ?? '0') + letters + leading + 1
  linesOf(text, width, letter => pen.measureText(letter).width).forEach((line, index) =>
    pen.fillText(line, x, bottom + index * (letters + 2 * leading), width - 10),
  )
  pen.restore()
}
