/*
 * Makes a cover out of a title and a writer's name by describing them as areas for `CoverCanvas`,
 * over a gradient chosen by chance. The finished canvas comes through the callback, not the return
 * value, because drawing waits for the gradient to load. `fileOf` then turns such a canvas into a
 * JPEG file.
 */
import { CoverCanvas, type CoverConfig } from './coverCanvas'

export const coverSize = { width: 750, height: 420 }
const margin = 60
/** Lists show the middle of a cover alone. */
const side = 115
/**
 * A title of up to 24 UTF-16 units takes the large size, one of 25 the small.
 */
const titleSize = { few: '56px', many: '40px' }
/** From the corner at the top left to the one at the bottom right. */
const grounds = [
  ['#1d4ed8', '#0ea5e9'],
  ['#0f766e', '#22c55e'],
  ['#7c2d12', '#f59e0b'],
  ['#581c87', '#db2777'],
  ['#1e293b', '#64748b'],
] as const

function shade(start: string, end: string) {
  const drawing =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${coverSize.width}" height="${coverSize.height}">` +
    `<linearGradient id="g" x2="1" y2="1"><stop stop-color="${start}"/><stop offset="1" stop-color="${end}"/></linearGradient>` +
    `<rect width="100%" height="100%" fill="url(#g)"/></svg>`
  // The encoding is needed: a bare # of a colour would end the data address there.
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`
}

/** A cover for an article that has no picture: its title, and who wrote it. */
export function createRandomCover(
  mount: HTMLElement,
  title: string,
  writer: string,
  afterCanvasRender: CoverConfig['afterCanvasRender'],
): CoverCanvas {
  const [start, end] = grounds[Math.floor(Math.random() * grounds.length)]!
  const { direction, fontFamily } = getComputedStyle(document.body)
  // Shared by both texts: 750 less 115 on either side leaves a width of 520.
  const text = {
    left: `${side}px`,
    width: `${coverSize.width - 2 * side}px`,
    color: '#fff',
    fontFamily,
    lineHeight: '1.35',
    direction,
    textAlign: direction === 'rtl' ? 'right' : 'left',
    overflowWrap: 'anywhere',
  }
  // The start colour stands in if the gradient fails to load. A surplus of 100 percent keeps a
  // dragged text wholly inside the cover.
  return new CoverCanvas(mount, {
    options: [
      { code: 'cover', isParent: true, backgroundCode: 'ground' },
      { code: 'title', titleCode: 'text' },
      { code: 'writer', titleCode: 'text' },
    ],
    styles: {
      cover: {
        width: `${coverSize.width}px`,
        height: `${coverSize.height}px`,
        backgroundColor: start,
        ground: shade(start, end),
      },
      title: {
        ...text,
        text: title,
        top: `${margin}px`,
        fontSize: title.length > 24 ? titleSize.many : titleSize.few,
        fontWeight: '600',
      },
      writer: { ...text, text: writer, top: `${coverSize.height - margin - 30}px`, fontSize: '28px' },
    },
    dragSurplusPercent: 100,
    afterCanvasRender,
  })
}

/**
 * `toBlob` answers by callback and gives null when it cannot encode; that becomes a rejection.
 */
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
