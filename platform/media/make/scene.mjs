// The big picture: an afternoon in the company's learning studio, 1500 x 1000.
import {
  at,
  box,
  circle,
  colleague,
  each,
  gear,
  line,
  mug,
  oval,
  palettes,
  path,
  people,
  person,
  plant,
  rect,
  star,
} from './kit.mjs'
import { motifs } from './motifs.mjs'

const blue = palettes.blue
const teal = palettes.teal
const coral = palettes.coral

/**
 * The view is drawn larger than the window and cut to the glass by the clip path: the hills run
 * from 0 to 700, the glass only from 92 to 598. The ids pane and air share one document with the
 * scene's wall and ground, so they must stay different. The glints on the water are 84 apart,
 * every second one 10 lower; the last ends at 574, still inside the glass.
 */
const outside = `<clipPath id="pane"><rect x="92" y="112" width="506" height="396" rx="10"/></clipPath><linearGradient id="air" x2="0" y2="1"><stop stop-color="#bfe0ff"/><stop offset="1" stop-color="#fdf0dc"/></linearGradient>
  <g clip-path="url(#pane)">${rect(92, 112, 506, 396, 'url(#air)')}${at(34, 176, motifs.wind({ ...palettes.green, floor: '#a0d48f' }), 1.06)}${at(300, 262, motifs.factory({ ...coral, d: '#6b4a5a' }), 0.62)}${path('M0 418C200 400 420 436 700 412V520H0Z', '#8fcf9f')}${path('M0 452C220 436 420 470 700 446V520H0Z', '#7ab8ee')}${at(220, 452, path('M-2 -40V8H-26C-18 -8 -6 -20 -2 -40ZM3 -48C22 -28 28 -10 27 8H3Z', '#fff') + path('M-30 12H32C28 26 16 28 0 28S-26 26 -30 12Z', coral.a))}${each(6, i => rect(120 + i * 84, 480 + (i % 2) * 10, 34, 3, '#fff', 1.5, 'opacity=".6"'))}</g>`
/**
 * The stroke of 16 lies half inside and half outside the glass, so it covers the cut edge of the
 * view and has to be drawn after it. The bar's middle is 92 + 506 / 2 = 345, the middle of the
 * glass.
 */
const frame =
  `<path d="M92 112H598V508H92Z" fill="none" stroke="#fff" stroke-width="16" stroke-linejoin="round"/>` +
  rect(341, 112, 8, 396, '#fff') +
  rect(70, 506, 550, 18, '#fff', 6) +
  rect(70, 518, 550, 6, '#c6d6f2', 3)

/**
 * A row of books standing on y, each given as width, height, colour and an optional lean in
 * degrees. They are drawn upwards from zero, so books of different heights share one bottom line.
 */
const spines = (x, y, list) => {
  let left = x
  return list
    .map(([w, h, c, lean = 0]) => {
      const piece = at(
        left,
        y,
        rect(0, -h, w, h, c, 3) + rect(w * 0.25, -h + 10, w * 0.5, 4, '#fff', 2, 'opacity=".7"'),
        1,
        lean,
      )
      // Each book moves the start of the next, so the list has to be walked in order. From 1146 a
      // book 20 wide puts the next at 1168, and one 16 wide the next at 1186. A lean to the right
      // adds room, one to the left takes some away.
      left += w + 2 + lean * 1.2
      return piece
    })
    .join('')
}
/**
 * Four compartments, 134 apart and 118 high, have their floors at 308, 442, 576 and 710. Those are
 * the heights at which the things below are placed; the boxes reach theirs as 640 + 70 and 656 +
 * 54. Moving a compartment means moving what stands in it.
 */
const shelf =
  rect(1120, 170, 300, 560, '#fff', 12) +
  rect(1120, 170, 300, 560, 'none', 12, 'stroke="#d5e1f6" stroke-width="4"') +
  each(4, i => rect(1134, 190 + i * 134, 272, 118, '#e9f0fd', 6)) +
  spines(1146, 308, [
    [20, 84, blue.a],
    [16, 96, coral.a],
    [24, 78, teal.a],
    [18, 92, '#ffc857'],
    [22, 86, blue.d],
    [18, 74, coral.b, -8],
  ]) +
  at(1360, 308, plant(0, 0, teal, 0.9)) +
  at(
    1196,
    442,
    path('M-54 -12C-54 -76 54 -76 54 -12Z', '#ffc63d') +
      rect(-8, -64, 16, 52, '#fff', 5, 'opacity=".6"') +
      rect(-64, -13, 128, 12, '#ffc63d', 6) +
      rect(-64, -6, 128, 5, '#e0a41d', 2),
  ) +
  spines(1282, 442, [
    [18, 92, teal.a2],
    [22, 80, blue.b],
    [16, 88, coral.a2],
    [20, 70, '#ffc857'],
    [18, 84, blue.a],
  ]) +
  at(
    1186,
    576,
    path('M-24 -92H24C25 -58 16 -42 0 -40C-16 -42 -25 -58 -24 -92Z', '#ffc857') +
      line('M-24 -82H-38Q-38 -58 -20 -56M24 -82H38Q38 -58 20 -56', '#eba92f', 5) +
      rect(-5, -42, 10, 22, '#eba92f') +
      rect(-24, -20, 48, 20, blue.d, 4) +
      star(0, -70, 9, '#fff'),
  ) +
  at(1318, 576, gear(-40, -46, 32, blue.b, '#e9f0fd') + gear(24, -32, 24, coral.a, '#e9f0fd')) +
  box(1150, 640, 76, 70) +
  box(1236, 656, 60, 54) +
  spines(1312, 710, [
    [20, 88, blue.a2],
    [18, 76, '#ffc857'],
    [24, 92, teal.a],
  ])

/**
 * The bars stand on 372 and grow upwards, so a height of 52 starts at 320. The ring is one dash on
 * a circle of radius 38: its way round is about 239, so 160 fills roughly two thirds. The gap of
 * 999 keeps a second dash from appearing, and the turn of -90 lets the arc begin at the top.
 */
const screen =
  rect(672, 150, 396, 254, blue.d, 14) +
  rect(682, 160, 376, 234, '#f6f9ff', 8) +
  rect(702, 180, 120, 12, blue.d, 6) +
  rect(702, 202, 78, 8, blue.b, 4) +
  [52, 84, 66, 108, 92, 132]
    .map((h, i) => rect(704 + i * 34, 372 - h, 22, h, i % 2 ? blue.a : blue.b, 5))
    .join('') +
  line('M714 296L748 268L782 282L816 240L850 250L884 212', '#ffb84d', 6) +
  circle(884, 212, 8, '#ffb84d') +
  circle(978, 236, 38, 'none', `stroke="${blue.s}" stroke-width="16"`) +
  circle(
    978,
    236,
    38,
    'none',
    `stroke="${coral.a}" stroke-width="16" stroke-linecap="round" stroke-dasharray="160 999" transform="rotate(-90 978 236)"`,
  ) +
  [92, 66, 80]
    .map(
      (w, i) =>
        circle(940, 312 + i * 24, 6, [blue.a, coral.a, '#ffb84d'][i]) +
        rect(954, 308 + i * 24, w, 8, blue.s, 4),
    )
    .join('')

/**
 * A lamp hanging from the top edge, with x as its middle and drop as the length of its cord. The
 * shade is 44 high, so a drop of 26 puts its rim at 70. The pale oval comes last to show as light
 * in the opening.
 */
const lampAbove = (x, drop, c) =>
  rect(x - 2, 0, 4, drop, '#9fb2d4') +
  path(
    `M${x - 52} ${drop + 44}C${x - 50} ${drop + 8} ${x - 24} ${drop} ${x} ${drop}S${x + 50} ${drop + 8} ${x + 52} ${drop + 44}Z`,
    c,
  ) +
  oval(x, drop + 44, 52, 8, '#fff6d8')

/**
 * Only x can be chosen, because the heights are made for the bench: the foot ends at 658, just
 * over the bench top at 656. The thin white layer lightens whatever colour is given.
 */
const notebook = (x, c) =>
  rect(x - 62, 566, 124, 84, c, 9) +
  rect(x - 62, 566, 124, 84, '#fff', 9, 'opacity=".12"') +
  circle(x, 606, 10, '#fff', 'opacity=".85"') +
  rect(x - 74, 648, 148, 10, '#c3cfe4', 5)
/**
 * Five panels of 132 with gaps of 14 run from 346 to 1062, which leaves 20 at either side of the
 * body. The boat at 704 is the middle of both the top and the third panel.
 */
const bench =
  rect(304, 656, 800, 22, '#d9a066', 8) +
  rect(304, 670, 800, 8, '#b67c45', 4) +
  rect(326, 678, 756, 176, '#fff', 6) +
  rect(326, 678, 756, 12, '#dfe8f8') +
  each(5, i => rect(346 + i * 146, 704, 132, 132, '#f1f5fd', 8)) +
  at(
    704,
    776,
    path('M-3 -40V10H-34C-22 -6 -9 -18 -3 -40Z', blue.b) +
      path('M4 -50C28 -28 36 -10 35 10H4Z', blue.a) +
      path('M-40 18H42C36 34 22 38 0 38S-34 34 -40 18Z', '#ffc45e'),
  )

/** Someone with a book in an armchair. */
const reader = at(
  1268,
  660,
  oval(0, 232, 150, 16, '#7c5a34', 'opacity=".2"') +
    rect(-112, -40, 224, 230, coral.a2, 54) +
    rect(-96, -26, 192, 170, coral.a, 40) +
    at(0, -46, person(people[15 - 1].look), 1.25) +
    rect(-90, 120, 180, 72, coral.a2, 8) +
    rect(-92, 96, 184, 66, coral.b, 22) +
    path(
      'M-52 92C-66 92 -74 106 -68 124L-48 210H-18L-14 120L14 120L18 210H48L68 124C74 106 66 92 52 92Z',
      blue.d,
    ) +
    rect(-58, 204, 42, 18, '#fff', 9) +
    rect(16, 204, 42, 18, '#fff', 9) +
    rect(-136, 44, 52, 150, coral.a2, 24) +
    rect(84, 44, 52, 150, coral.a2, 24) +
    rect(-110, 186, 12, 38, '#8a5a3b', 4) +
    rect(98, 186, 12, 38, '#8a5a3b', 4) +
    path('M-58 46Q-28 34 0 48Q28 34 58 46V112Q28 100 0 114Q-28 100 -58 112Z', teal.a2) +
    path('M-52 44Q-26 32 0 46V106Q-26 92 -52 104ZM52 44Q26 32 0 46V106Q26 92 52 104Z', teal.a) +
    circle(-58, 86, 11, '#f3c19a') +
    circle(58, 86, 11, '#f3c19a') +
    star(26, 70, 9, '#fff'),
)

/**
 * Each leaf has the place of its tip end, its turn and its size; the stem is bent from the pot to
 * that same place. The stems start at -50, below the rim at -70, and the pot is drawn after them
 * to hide their ends.
 */
const monstera = (x, y, s) =>
  at(
    x,
    y,
    [
      [-64, -150, -46, 1],
      [58, -172, 40, 1.05],
      [-10, -232, -6, 1.15],
      [-92, -84, -74, 0.8],
      [88, -96, 72, 0.85],
    ]
      .map(
        ([dx, dy, turn, k], i) =>
          line(`M0 -50Q${dx * 0.2} ${dy * 0.7} ${dx} ${dy}`, teal.a2, 6) +
          at(
            dx,
            dy,
            path('M0 34C-40 30 -46 -20 0 -54C46 -20 40 30 0 34Z', i % 2 ? teal.a : teal.a2) +
              line('M0 30V-40M0 6L-22 -8M0 6L22 -8M0 -14L-16 -26M0 -14L16 -26', '#fff', 2.5, 'opacity=".35"'),
            k,
            turn,
          ),
      )
      .join('') +
      path('M-46 -62H46L36 10Q35 16 28 16H-28Q-35 16 -36 10Z', '#fff') +
      path('M8 -62H46L36 10Q35 16 28 16H8Z', '#dfe8f8') +
      rect(-50, -70, 100, 16, coral.a, 6),
    s,
  )

/**
 * The parts overlap, so their order matters: shadow, body, tail, head, then the face and the
 * stripes on top.
 */
const cat = at(
  560,
  924,
  oval(4, 18, 92, 9, '#7c5a34', 'opacity=".2"') +
    path('M-70 16C-84 -34 -20 -52 22 -40C66 -30 82 0 70 16Z', '#f2a65a') +
    line('M66 10C96 14 92 -16 74 -14', '#f2a65a', 13) +
    path('M-88 -22L-84 -48L-68 -36H-50L-34 -48L-30 -20C-28 2 -44 14 -60 14S-90 2 -88 -22Z', '#f2a65a') +
    line('M-76 -12q5 5 10 0M-52 -12q5 5 10 0M-62 -2q2 3 4 0', '#6b4128', 2.6) +
    line('M0 -40q4 10 0 18M18 -40q5 10 1 18M36 -35q5 8 2 16', '#d98736', 5),
)

/**
 * Content only, without the svg element, laid out for 1500 x 1000. What comes later covers what
 * came before: the people precede the bench so that it hides their lower halves, and the notebooks
 * follow to stand on it. The white skirting from 716 to 732 hides where wall and floor meet. Floor
 * lines are 36 apart and the short joints 34 long, so each fits between two lines; steps of 173,
 * wrapped at 1500, scatter them without chance, and the picture is the same each time.
 */
export const scene =
  `<defs><linearGradient id="wall" x2="0" y2="1"><stop stop-color="#dde9fd"/><stop offset="1" stop-color="#f3f7ff"/></linearGradient><linearGradient id="ground" x2="0" y2="1"><stop stop-color="#f0d7b3"/><stop offset="1" stop-color="#e4c193"/></linearGradient></defs>` +
  rect(0, 0, 1500, 740, 'url(#wall)') +
  rect(0, 730, 1500, 270, 'url(#ground)') +
  each(7, i => rect(0, 764 + i * 36, 1500, 2, '#c99d66', 0, 'opacity=".35"')) +
  each(18, i => rect((i * 173) % 1500, 766 + (i % 7) * 36, 2, 34, '#c99d66', 0, 'opacity=".35"')) +
  rect(0, 716, 1500, 16, '#fff') +
  outside +
  frame +
  path('M92 524L598 524L760 1000H120Z', '#fff', 'opacity=".1"') +
  screen +
  shelf +
  oval(720, 892, 520, 74, '#fff', 'opacity=".55"') +
  oval(
    720,
    892,
    480,
    62,
    'none',
    `stroke="${blue.b}" stroke-width="5" stroke-dasharray="2 16" stroke-linecap="round"`,
  ) +
  colleague(12, 420, 500, 1.5) +
  colleague(13, 574, 478, 1.5) +
  colleague(17, 722, 502, 1.5) +
  colleague(5, 868, 474, 1.5) +
  colleague(8, 992, 500, 1.5) +
  oval(704, 856, 420, 14, '#7c5a34', 'opacity=".22"') +
  bench +
  notebook(420, blue.d) +
  notebook(722, '#8793ab') +
  notebook(992, coral.a) +
  at(574, 656, mug(0, 0, coral, '#ffc857'), 1.2) +
  at(
    866,
    656,
    rect(-46, -10, 92, 10, teal.a, 3) +
      rect(-40, -20, 84, 10, '#ffc857', 3) +
      rect(-44, -30, 80, 10, blue.a, 3),
  ) +
  lampAbove(636, 26, coral.a) +
  lampAbove(866, 26, '#ffc857') +
  lampAbove(1096, 26, teal.a) +
  reader +
  monstera(168, 880, 1.05) +
  cat +
  at(
    300,
    926,
    rect(-44, -84, 88, 90, blue.a, 24) +
      rect(-32, -40, 64, 40, blue.a2, 10) +
      line('M-16 -84Q0 -108 16 -84', blue.a2, 7) +
      rect(-10, -28, 20, 5, '#ffc857', 2),
  )
