// The grounds of certificates: fine waves along the edge, corners, and a seal.
const gold = '#c79a3a'
/**
 * How far the waves' middle line runs from the edge of the sheet.
 */
const margin = 26

/** A line that swings around the way from one corner to the next. */
function wave([x, y], [toX, toY], amplitude) {
  // Swings are about 12 units long, rounded to a whole number so that the line ends exactly on its
  // corner. The landscape sheet's top edge is 842 - 2 × 26 = 790 long: 66 swings of about 11.97.
  const length = Math.hypot(toX - x, toY - y)
  const swings = Math.round(length / 12)
  const [stepX, stepY] = [(toX - x) / swings, (toY - y) / swings]
  // A step turned by a quarter and brought to length 1. Along the top edge, from left to right, it
  // is (0, 1), straight down.
  const [sideX, sideY] = [(-stepY * swings) / length, (stepX * swings) / length]
  // Each swing is one quadratic curve whose control point lies beside its middle, on alternating
  // sides. The curve itself reaches half as far out, so an amplitude of 7 bows by 3.5.
  const bows = Array.from({ length: swings }, (_, swing) => {
    const out = amplitude * (swing % 2 ? 1 : -1)
    const middle = [x + stepX * (swing + 0.5) + sideX * out, y + stepY * (swing + 0.5) + sideY * out]
    const end = [x + stepX * (swing + 1), y + stepY * (swing + 1)]
    return `Q${[...middle, ...end].map(value => value.toFixed(1)).join(' ')}`
  })
  return `<path d="M${x} ${y}${bows.join('')}"/>`
}

function sheet({ width, height, ink, tint, seal: [x, y] }, words = '') {
  const corners = [
    [margin, margin],
    [width - margin, margin],
    [width - margin, height - margin],
    [margin, height - margin],
  ]
  // Two lines with opposite amplitudes run along each edge and cross at every step, which makes a
  // braid. The remainder leads from the fourth corner back to the first.
  const waves = corners.flatMap((corner, index) =>
    [7, -7].map(amplitude => wave(corner, corners[(index + 1) % 4], amplitude)),
  )
  // One bracket is drawn for the top left corner and mirrored into the others by a scale of -1.
  const angles = [
    [44, 44, 1, 1],
    [width - 44, 44, -1, 1],
    [44, height - 44, 1, -1],
    [width - 44, height - 44, -1, -1],
  ].map(
    ([left, top, flipX, flipY]) =>
      `<g transform="translate(${left} ${top}) scale(${flipX} ${flipY})"><path d="M0 46V0h46M10 38V10h28" fill="none" stroke="${gold}" stroke-width="2.5"/><circle cx="17" cy="17" r="3.5" fill="${gold}"/></g>`,
  )
  // 24 rays at 15 degrees fill the circle. Their bases lie 31 from the centre, under the disc of
  // radius 33 that is painted later, so no gap shows.
  const rays = Array.from(
    { length: 24 },
    (_, ray) => `<path d="M${x} ${y - 40}l3.4 9h-6.8z" transform="rotate(${ray * 15} ${x} ${y})"/>`,
  )
  // Later shapes cover earlier ones: ground, waves, frame, corners, seal, and the words on top.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs><radialGradient id="g" cx="50%" cy="40%" r="75%"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="${tint}"/></radialGradient></defs><path fill="url(#g)" d="M0 0h${width}v${height}H0z"/><g fill="none" stroke="${ink}" stroke-width=".8" opacity=".55">${waves.join('')}</g><path fill="none" stroke="${gold}" stroke-width="1.5" d="M38 38h${width - 76}v${height - 76}H38z"/>${angles.join('')}<g fill="${gold}"><path d="M${x - 16} ${y + 22}l-9 44 14-8 10 13 7-44zM${x + 16} ${y + 22}l9 44-14-8-10 13-7-44z" opacity=".75"/>${rays.join('')}<circle cx="${x}" cy="${y}" r="33"/></g><circle cx="${x}" cy="${y}" r="27" fill="none" stroke="#fff" stroke-width="1.2"/><path fill="#fff" d="M${x} ${y - 16}l4.7 9.9 10.8 1.4-7.9 7.5 2 10.7-9.6-5.2-9.6 5.2 2-10.7-7.9-7.5 10.8-1.4z"/>${words}</svg>`
}

const landscape = { width: 842, height: 595, ink: '#2a70c9', tint: '#eaf1fb', seal: [421, 478] }
/**
 * Centred at 421, half of the sheet's 842, by the text-anchor of the group that wraps these lines.
 */
const words = [
  [170, 46, '资格证书'],
  [262, 24, '持证人  林晓舟'],
  [312, 18, '经考核合格，准予持证上岗'],
  [388, 14, 'CERTIFICATE OF QUALIFICATION'],
].map(([top, size, line]) => `<text x="421" y="${top}" font-size="${size}">${line}</text>`)

export const certificates = {
  'certificates/landscape.svg': sheet(landscape),
  'certificates/portrait.svg': sheet({
    width: 595,
    height: 842,
    ink: '#a03c2e',
    tint: '#fbf3e6',
    seal: [297, 690],
  }),
  /** One of another body, as a member took its picture. */
  'certificates/outside.svg': sheet(
    landscape,
    `<g text-anchor="middle" font-family="sans-serif" fill="#1f3f6e">${words.join('')}</g>`,
  ),
}
