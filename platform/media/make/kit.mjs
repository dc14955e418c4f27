// Shapes, palettes and people that every drawing is made of.

export const palettes = {
  blue: {
    sky: ['#e6effe', '#bfd5fb'],
    glow: '#f6f9ff',
    floor: '#a9c5f6',
    a: '#3f7be8',
    a2: '#2a5cc0',
    b: '#8fb6f8',
    d: '#1f3560',
    y: '#ffb84d',
    y2: '#ec9a25',
    s: '#dbe7fd',
  },
  teal: {
    sky: ['#e0f6f1', '#b3e4db'],
    glow: '#f3fcfa',
    floor: '#97d6cb',
    a: '#1fa393',
    a2: '#147a6e',
    b: '#7fd0c4',
    d: '#17413f',
    y: '#ffa65c',
    y2: '#ea863a',
    s: '#d3f1ec',
  },
  coral: {
    sky: ['#ffece5', '#ffcdbd'],
    glow: '#fff8f5',
    floor: '#fbb6a3',
    a: '#ee6f59',
    a2: '#c94f3d',
    b: '#ffab97',
    d: '#4b2a3a',
    y: '#ffc857',
    y2: '#eba92f',
    s: '#ffe1d8',
  },
  amber: {
    sky: ['#fff4dc', '#ffdf9f'],
    glow: '#fffbf1',
    floor: '#f9cc77',
    a: '#ee9a1c',
    a2: '#c4760a',
    b: '#ffcd72',
    d: '#4a3524',
    y: '#4d8fe0',
    y2: '#3471c0',
    s: '#ffedc7',
  },
  violet: {
    sky: ['#edeafe', '#cfc6fb'],
    glow: '#f9f8ff',
    floor: '#bbb0f5',
    a: '#7a63e6',
    a2: '#5843bd',
    b: '#b0a2f5',
    d: '#2c2558',
    y: '#ffb36b',
    y2: '#ec9343',
    s: '#e4dffd',
  },
  green: {
    sky: ['#eaf6e2', '#c5e6b5'],
    glow: '#f8fcf5',
    floor: '#addb9a',
    a: '#55a446',
    a2: '#3a7e2f',
    b: '#a0d48f',
    d: '#22402a',
    y: '#ffc04d',
    y2: '#eaa125',
    s: '#dff1d6',
  },
  navy: {
    sky: ['#4564ad', '#2b4284'],
    glow: '#5474bd',
    floor: '#22376f',
    a: '#5f95fb',
    a2: '#3a6cd6',
    b: '#9cc0ff',
    d: '#111c40',
    y: '#ffc45e',
    y2: '#eba436',
    s: '#dce8ff',
  },
  rose: {
    sky: ['#feebf1', '#f9c6d7'],
    glow: '#fff7fa',
    floor: '#f3adc4',
    a: '#de5f89',
    a2: '#b54169',
    b: '#f5a3be',
    d: '#4a2340',
    y: '#ffbe5c',
    y2: '#eba034',
    s: '#fcdde7',
  },
}

/**
 * Rounds to one decimal to keep the SVG text short: 38.25 becomes 38.3. Halves go towards positive
 * infinity, so -0.25 becomes -0.2.
 */
const n = value => Math.round(value * 10) / 10
/**
 * The corner radius comes before the extra attributes, so a caller that passes more must also give
 * r, as 0 for square corners. The radius is written as given, without rounding. A radius above
 * half a side is capped by SVG itself.
 */
export const rect = (x, y, w, h, fill, r = 0, more = '') =>
  `<rect x="${n(x)}" y="${n(y)}" width="${n(w)}" height="${n(h)}" rx="${r}" fill="${fill}" ${more}/>`
/**
 * With the fill 'none' and a stroke in more, this draws a ring instead of a disc; donut in
 * motifs.mjs relies on that.
 */
export const circle = (x, y, r, fill, more = '') =>
  `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="${fill}" ${more}/>`
export const oval = (x, y, rx, ry, fill, more = '') =>
  `<ellipse cx="${n(x)}" cy="${n(y)}" rx="${n(rx)}" ry="${n(ry)}" fill="${fill}" ${more}/>`
/**
 * The path data goes in untouched, so callers that compute coordinates decide for themselves
 * whether to round them.
 */
export const path = (d, fill, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`
/**
 * Round caps reach half the width past both ends. They also turn a dash pattern such as "1 12"
 * into a row of dots.
 */
export const line = (d, stroke, width = 4, more = '') =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`
/**
 * SVG applies the list from right to left: content is scaled, then turned clockwise in degrees,
 * both about its own origin, and then moved. So x and y are never scaled, and drawings meant for
 * this helper are built around (0, 0). Scale is pasted in as text, which lets a caller pass two
 * factors such as "-1 1" to mirror.
 */
export const at = (x, y, content, scale = 1, turn = 0) =>
  `<g transform="translate(${n(x)} ${n(y)}) rotate(${turn}) scale(${scale})">${content}</g>`
/**
 * Joins the pieces without a separator, since array commas would end up in the markup. A count of
 * 0 gives an empty string.
 */
export const each = (count, draw) => Array.from({ length: count }, (_, i) => draw(i)).join('')
/**
 * Note the order: the palette stands before the optional height. The dark tone at 14% opacity lets
 * the floor colour show through, so draw it before the things that stand on it.
 */
export const shadow = (x, y, rx, p, ry = 7) => oval(x, y, rx, ry, p.d, 'opacity=".14"')

/**
 * The mark is centred on (x, y), two sizes wide and 1.4 high. tick(371, 83, 10) runs from (361,
 * 83) down to (368, 90) and up to (381, 76).
 */
export const tick = (x, y, size, color, width = 5) =>
  line(`M${x - size} ${y}l${size * 0.7} ${size * 0.7}l${size * 1.3} ${-size * 1.4}`, color, width)
/**
 * Walks ten corners, tips and notches in turn. The stroke in the fill colour with round joins
 * softens the tips, so the star comes out slightly larger than r.
 */
export const star = (x, y, r, fill) =>
  path(
    each(10, i => {
      // Steps of 36 degrees; subtracting a quarter turn puts corner 0 straight above the centre.
      const angle = (i * Math.PI) / 5 - Math.PI / 2
      // Even corners are tips at r, odd ones notches at 0.48 r: for a radius of 12 the notches lie
      // 5.76 from the centre.
      const reach = i % 2 ? r * 0.48 : r
      // The first corner moves the pen and the other nine draw to it; the Z added after the loop
      // closes the outline.
      return `${i ? 'L' : 'M'}${n(x + Math.cos(angle) * reach)} ${n(y + Math.sin(angle) * reach)}`
    }) + 'Z',
    fill,
    `stroke="${fill}" stroke-width="${r / 6}" stroke-linejoin="round"`,
  )
/**
 * Here s is a scale factor and not a radius, unlike the third argument of star.
 */
export const heart = (x, y, s, fill) =>
  at(x, y, path('M0 9C-16 -2 -10 -14 -3 -10Q-1 -9 0 -6Q1 -9 3 -10C10 -14 16 -2 0 9Z', fill), s)
/**
 * Drawn around (0, 0) from y = -60 to 62, so callers place it with at. The second path repeats the
 * right half at 45% opacity to shade it, and must follow the outline of the first.
 */
export const shield = (fill, half) =>
  path('M0 -60C18 -48 36 -44 52 -44C54 6 38 42 0 62C-38 42 -54 6 -52 -44C-36 -44 -18 -48 0 -60Z', fill) +
  path('M0 -60C18 -48 36 -44 52 -44C54 6 38 42 0 62Z', half, 'opacity=".45"')
/**
 * (x, y) is the upper left corner; tail is 1 to lean right or -1 to lean left. The tail starts 3
 * units inside the bubble so that no seam shows. For x 92, y 50, w 128, h 62 and tail 1 the radius
 * is min(31, 18) = 18 and the tip lands at about (185, 127), 15 below the bubble.
 */
export const bubble = (x, y, w, h, fill, tail = -1) =>
  rect(x, y, w, h, fill, Math.min(h / 2, 18)) +
  path(`M${x + w / 2 + tail * w * 0.12} ${y + h - 3}l${tail * 14} 18l${-tail * 30} -17Z`, fill)

/**
 * The hole is a disc in the given colour and not an opening, so pass the colour that lies behind
 * the gear. Teeth reach 1.22 r, which counts when the gear must fit inside something: r = 56 needs
 * about 68.
 */
export function gear(x, y, r, fill, hole, teeth = 8) {
  // One tooth pointing up, from 0.72 r to 1.22 r, turned about the gear's centre. With 10 teeth
  // they stand 36 degrees apart.
  const tooth = i =>
    `<rect x="${-r * 0.19}" y="${-r * 1.22}" width="${r * 0.38}" height="${r * 0.5}" rx="${r * 0.07}" transform="rotate(${(i * 360) / teeth})" fill="${fill}"/>`
  // The body goes over the inner part of the teeth, leaving 0.22 r of each in sight, and the hole
  // goes over the body.
  return at(x, y, each(teeth, tooth) + circle(0, 0, r, fill) + circle(0, 0, r * 0.42, hole))
}

/** A potted plant that stands on (x, y). */
export const plant = (x, y, p, scale = 1) =>
  at(
    x,
    y,
    path('M0 -30C-4 -62 -26 -72 -34 -70C-36 -50 -22 -32 0 -30Z', p.a) +
      path('M0 -30C2 -66 24 -84 34 -82C38 -58 24 -34 0 -30Z', p.a2) +
      path('M0 -28C-10 -60 -4 -88 4 -96C14 -80 12 -50 0 -28Z', p.b) +
      path('M-18 -32H18L13 0H-13Z', '#fff') +
      path('M2 -32H18L13 0H2Z', p.s),
    scale,
  )

/**
 * Stands on (x, y): the body is 34 high and the steam rises to y - 66. The handle is drawn first
 * so that the body hides its ends.
 */
export const mug = (x, y, p, fill = p.y) =>
  line(`M${x + 14} ${y - 26}c16 -2 16 18 -1 17`, fill, 5) +
  path(`M${x - 17} ${y - 34}h34v22q0 12 -12 12h-10q-12 0 -12 -12Z`, fill) +
  line(
    `M${x - 6} ${y - 42}q-5 -6 0 -12t0 -12M${x + 6} ${y - 42}q-5 -6 0 -12t0 -12`,
    '#fff',
    3,
    'opacity=".8"',
  )

/**
 * (x, y) is the upper left corner, so a box stands on a surface when y + h equals the height of
 * that surface. Tape and label scale with the box, and the cardboard colours are the same in each
 * palette.
 */
export const box = (x, y, w, h) =>
  rect(x, y, w, h, '#d9a066', 3) +
  rect(x + w * 0.4, y, w * 0.2, h * 0.36, '#f1cf9c') +
  rect(x + w * 0.64, y + h * 0.7, w * 0.24, h * 0.14, '#b67c45', 1)

/**
 * Outlines in the coordinates of person, with the face centred on (0, 0). The optional back is
 * painted before the body and the front after the face, so long hair falls behind the shoulders.
 * An empty front draws nothing.
 */
const hairs = {
  short: {
    front:
      'M-26 0C-32 -36 -10 -43 6 -39C25 -38 31 -20 26 0C25 -9 23 -14 19 -18C8 -11 -8 -12 -18 -19C-22 -14 -25 -8 -26 0Z',
  },
  side: {
    front:
      'M-26 1C-31 -30 -18 -42 4 -40C24 -40 30 -22 26 1C25 -8 24 -13 21 -17C8 -15 -4 -19 -10 -26C-14 -17 -24 -12 -26 1Z',
  },
  crop: {
    front:
      'M-25.5 -2C-28 -28 -16 -37 0 -37C16 -37 28 -28 25.5 -2C24 -12 22 -17 17 -20C8 -23 -8 -23 -17 -20C-22 -17 -24 -12 -25.5 -2Z',
  },
  bob: {
    back: 'M-31 22C-36 -28 -24 -42 0 -42C24 -42 36 -28 31 22C30 30 18 30 16 24H-16C-18 30 -30 30 -31 22Z',
    front:
      'M-26 2C-29 -28 -16 -38 0 -38C16 -38 29 -28 26 2C24 -8 22 -12 20 -15C6 -11 -10 -14 -15 -20C-19 -14 -24 -10 -26 2Z',
  },
  long: {
    back: 'M-30 56C-40 20 -36 -42 0 -42C36 -42 40 20 30 56C20 62 -20 62 -30 56Z',
    front: 'M-26 6C-30 -28 -16 -38 0 -38C16 -38 30 -28 26 6C24 -10 14 -20 0 -27C-14 -20 -24 -10 -26 6Z',
  },
  bun: {
    back: 'M-13 -44a13 13 0 1 0 26 0a13 13 0 1 0 -26 0',
    front: 'M-26 0C-30 -30 -16 -39 0 -39C16 -39 30 -30 26 0C24 -12 18 -20 6 -24C-8 -24 -22 -16 -26 0Z',
  },
  tail: {
    back: 'M14 -34C44 -40 46 4 36 34C30 22 28 4 20 -8Z',
    front:
      'M-26 0C-31 -30 -16 -40 2 -39C18 -39 30 -30 26 0C24 -10 22 -14 18 -17C6 -18 -6 -20 -12 -24C-18 -18 -24 -10 -26 0Z',
  },
  curly: {
    back: 'M-32 4a12 12 0 0 1 -2 -20a13 13 0 0 1 10 -19a14 14 0 0 1 24 -8a14 14 0 0 1 24 8a13 13 0 0 1 10 19a12 12 0 0 1 -2 20Z',
    front:
      'M-26 -4a9 9 0 0 1 4 -16a10 10 0 0 1 14 -9a10 10 0 0 1 16 0a10 10 0 0 1 14 9a9 9 0 0 1 4 16C20 -14 10 -19 0 -18C-10 -19 -20 -14 -26 -4Z',
  },
  none: { front: '' },
}
/**
 * person calls these with top, trim and tie, in that order, once the body and neck are painted.
 * The shapes must stay within the body, which spans x from -54 to 54 and ends at 190.
 */
const clothes = {
  shirt: (c, l) => path('M-13 40L0 56L13 40L20 46L8 66L0 56L-8 66L-20 46Z', l) + line('M0 60V190', l, 2),
  crew: (c, l) => line('M-15 43Q0 60 15 43', l, 4),
  // The white shirt front comes first, the tie over it and the lapels last, so that the lapels
  // cover the edges of both.
  suit: (c, l, t) =>
    path('M-14 40L0 84L14 40Z', '#fff') +
    path('M-4 54H4L2 60L5 80L0 86L-5 80L-2 60Z', t) +
    path('M-14 39L0 88L-22 60ZM14 39L0 88L22 60Z', l),
  // Takes no colours: the orange and the pale bands look the same in each palette.
  vest: () =>
    path('M-34 52L-18 44L-8 190H-34ZM34 52L18 44L8 190H34Z', '#ff9d3c') +
    path('M-34 72H-12L-10 80H-34ZM34 72H12L10 80H34Z', '#fff3c4'),
  hood: (c, l) =>
    path('M-22 44Q0 34 22 44Q18 62 0 64Q-18 62 -22 44Z', l) + line('M-7 62V76M7 62V76', '#fff', 2),
}

/** Head and shoulders: the face is centred on (0, 0), the body reaches down to 190. */
export function person({
  skin = '#f6c9a4',
  hair = 'short',
  tint = '#33283a',
  top = '#3f7be8',
  trim = '#2a5cc0',
  wear = 'crew',
  tie = '#ffb84d',
  glasses,
  beard,
  helmet,
  blink,
  smile = 'M-8 13Q0 21 8 13',
}) {
  // The sum below is the painting order: back hair, body, neck, clothes, ears, face, mouth or
  // beard, eyes, front hair, glasses, helmet. Moving a term changes what hides what. Both hair and
  // wear must be keys of the tables above, since a missing entry would throw.
  const shape = hairs[hair]
  const shade = '#a2452a'
  return (
    (shape.back ? path(shape.back, tint) : '') +
    path('M-54 190V84C-54 56 -36 46 -12 42H12C36 46 54 56 54 84V190Z', top) +
    path('M-10 18H10V42Q0 54 -10 42Z', skin) +
    path('M-10 24Q0 36 10 24V32Q0 42 -10 34Z', shade, 'opacity=".22"') +
    clothes[wear](top, trim, tie) +
    circle(-25, 2, 5, skin) +
    circle(25, 2, 5, skin) +
    path('M-25 -8C-25 -36 25 -36 25 -8C25 16 14 30 0 30C-14 30 -25 16 -25 -8Z', skin) +
    (beard
      ? path(
          'M-25 -2C-24 18 -14 33 0 33C14 33 24 18 25 -2C22 8 14 9 8 8Q0 6 -8 8C-14 9 -22 8 -25 -2Z',
          tint,
        ) + path('M-7 13Q0 20 7 13Z', '#fff')
      : line(smile, '#8c3b32', 2.6)) +
    circle(-15, 9, 4.5, '#f0785f', 'opacity=".28"') +
    circle(15, 9, 4.5, '#f0785f', 'opacity=".28"') +
    (blink
      ? line('M-13 0h6M7 0h6', '#2b2230', 2)
      : circle(-10, 0, 2.6, '#2b2230') + circle(10, 0, 2.6, '#2b2230')) +
    line('M-14 -8q4 -3 8 -1M14 -8q-4 -3 -8 -1', tint, 2.2) +
    line('M0 2q3 5 -1 6', shade, 1.8, 'opacity=".45"') +
    (shape.front ? path(shape.front, tint) : '') +
    (glasses
      ? `<g fill="#fff" fill-opacity=".25" stroke="${glasses}" stroke-width="2.2"><circle cx="-10.5" cy="1" r="8"/><circle cx="10.5" cy="1" r="8"/><path d="M-2.5 0q2.5 -2 5 0" fill="none"/></g>`
      : '') +
    (helmet
      ? path('M-30 -14C-30 -54 30 -54 30 -14Z', helmet) +
        path('M-6 -45H6V-14H-6Z', '#fff', 'opacity=".45"') +
        rect(-35, -17, 70, 7, helmet, 3.5) +
        rect(-35, -13, 70, 3, '#000', 1.5, 'opacity=".12"')
      : '')
  )
}

/**
 * The rows of people refer to these two lists by index from 0, so add new colours at the end;
 * inserting one would change existing faces.
 */
const skins = ['#f8d0ae', '#f3c19a', '#e9ad82', '#c98a5e', '#fbdcc2', '#9a6442']
const tints = ['#2b2431', '#4a3128', '#1f2a3d', '#6b4128', '#3a2b45', '#8b8f99']
/** Twenty colleagues; drawings borrow them, so the same faces turn up everywhere. */
export const people = [
  ['short', 'suit', 0, 0, 'blue'],
  ['long', 'crew', 4, 1, 'coral'],
  ['side', 'shirt', 1, 2, 'teal', { glasses: '#2b3550' }],
  ['bob', 'suit', 0, 0, 'violet'],
  ['crop', 'vest', 2, 0, 'blue', { helmet: '#ffc63d' }],
  ['bun', 'crew', 1, 3, 'green'],
  ['curly', 'hood', 3, 0, 'amber'],
  ['tail', 'shirt', 4, 1, 'rose'],
  ['side', 'suit', 1, 5, 'navy', { glasses: '#59607a' }],
  ['bob', 'crew', 2, 4, 'amber', { glasses: '#7a3b4a' }],
  ['short', 'hood', 4, 3, 'green'],
  ['long', 'suit', 1, 0, 'teal'],
  ['crop', 'crew', 5, 0, 'coral', { beard: true }],
  ['tail', 'vest', 0, 1, 'violet', { helmet: '#fff' }],
  ['short', 'shirt', 1, 1, 'violet', { beard: true }],
  ['curly', 'crew', 3, 1, 'rose'],
  ['bun', 'suit', 0, 5, 'blue', { glasses: '#465' }],
  ['side', 'crew', 2, 2, 'rose'],
  ['long', 'shirt', 0, 4, 'green'],
  ['crop', 'shirt', 4, 0, 'amber'],
].map(([hair, wear, skin, tint, colour, more]) => {
  // The third row shows the lookup: skin 1 is #f3c19a, tint 2 is #1f2a3d, and teal gives the top
  // #1fa393. A shirt takes a white trim instead of a2. The extras are spread last, so they win
  // over the derived values.
  const p = palettes[colour]
  return {
    look: {
      hair,
      wear,
      skin: skins[skin],
      tint: tints[tint],
      top: p.a,
      trim: wear === 'shirt' ? '#fff' : p.a2,
      tie: ['long', 'bob', 'bun'].includes(hair) ? '#fff' : p.y,
      ...more,
    },
    colour,
  }
})
/**
 * Numbers count from 1 to 20, while people is indexed from 0: colleague 4 is people[3]. (x, y) is
 * the centre of the face, and the body ends 190 times the scale below it.
 */
export const colleague = (number, x, y, scale = 1) => at(x, y, person(people[number - 1].look), scale)
