const size = { width: 750, height: 420 }
const margin = 60
const titleSize = 56
const lineHeight = 1.35
/** From the corner at the top left to the one at the bottom right. */
const grounds = [
  ['#1d4ed8', '#0ea5e9'],
  ['#0f766e', '#22c55e'],
  ['#7c2d12', '#f59e0b'],
  ['#581c87', '#db2777'],
  ['#1e293b', '#64748b'],
] as const

/** Breaks a text into lines by the widths of its letters. What is left over after the last line ends in dots. */
export function linesOf(text: string, widest: number, most: number, widthOf: (text: string) => number) {
  const lines: string[] = ['']
  for (const letter of text) {
    if (lines.at(-1) && widthOf(lines.at(-1)! + letter) > widest) lines.push('')
    if (lines.at(-1) || letter.trim()) lines[lines.length - 1] += letter
  }
  return lines.length > most
    ? [...lines.slice(0, most - 1), `${lines[most - 1]!.slice(0, -1).trimEnd()}…`]
    : lines
}

/** A cover for an article that has no picture: its title, and who wrote it. */
export function drawCover(title: string, writer: string): HTMLCanvasElement {
  const canvas = Object.assign(document.createElement('canvas'), size)
  const pen = canvas.getContext('2d')!
  const ground = pen.createLinearGradient(0, 0, size.width, size.height)
  const [start, end] = grounds[Math.floor(Math.random() * grounds.length)]!
  ground.addColorStop(0, start)
  ground.addColorStop(1, end)
  pen.fillStyle = ground
  pen.fillRect(0, 0, size.width, size.height)

  pen.fillStyle = '#fff'
  pen.textBaseline = 'top'
  const font = getComputedStyle(document.body).fontFamily
  pen.font = `600 ${titleSize}px ${font}`
  const isRightToLeft = document.dir === 'rtl'
  pen.direction = isRightToLeft ? 'rtl' : 'ltr'
  pen.textAlign = 'start'
  const edge = isRightToLeft ? size.width - margin : margin
  const lines = linesOf(title, size.width - 2 * margin, 3, text => pen.measureText(text).width)
  lines.forEach((line, index) => pen.fillText(line, edge, margin + index * titleSize * lineHeight))
  pen.font = `28px ${font}`
  pen.fillText(writer, edge, size.height - margin - 20, size.width - 2 * margin)
  return canvas
}

export const fileOf = (canvas: HTMLCanvasElement) =>
  new Promise<File>((resolve, reject) =>
    canvas.toBlob(
      picture =>
        picture
          ? resolve(new File([picture], 'cover.jpg', { type: 'image/jpeg' }))
          : reject(new Error('The cover cannot be drawn')),
      'image/jpeg',
      0.9,
    ),
  )
