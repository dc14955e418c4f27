// One drawing per theme, on a 480 x 300 stage whose floor line lies at y = 250.
import {
  at,
  box,
  bubble,
  circle,
  colleague,
  each,
  gear,
  heart,
  line,
  mug,
  oval,
  path,
  plant,
  rect,
  shadow,
  shield,
  star,
  tick,
} from './kit.mjs'

/**
 * The soft shadow is the same shape moved by 3 and 6, so a card takes up a little more room to the
 * right and below than its size says. Both shapes share the radius.
 */
const card = (x, y, w, h, r = 12, fill = '#fff') =>
  rect(x + 3, y + 6, w, h, '#1b2550', r, 'opacity=".12"') + rect(x, y, w, h, fill, r)
/**
 * (x, y) is the left end of the base line, and bars grow upwards, hence y - h. Colours repeat when
 * there are more bars than colours. With x 124, y 218, width 18 and gap 10, a second bar of 74
 * starts at x = 152 and tops out at 144.
 */
const bars = (x, y, heights, w, gap, colours) =>
  heights
    .map((h, i) => rect(x + i * (w + gap), y - h, w, h, colours[i % colours.length], Math.min(4, w / 3)))
    .join('')
/**
 * The full disc in b is the remainder, with two wedges laid over it. The first runs clockwise from
 * the top to (0.95 r, 0.31 r), about 108 degrees or 30%; the second goes on to the bottom, another
 * 20%. The left half keeps the colour of the disc.
 */
const pie = (x, y, r, p) =>
  circle(x, y, r, p.b) +
  path(`M${x} ${y}V${y - r}A${r} ${r} 0 0 1 ${x + r * 0.95} ${y + r * 0.31}Z`, p.a) +
  path(`M${x} ${y}L${x + r * 0.95} ${y + r * 0.31}A${r} ${r} 0 0 1 ${x} ${y + r}Z`, p.y)
/**
 * Part is the filled share of the ring. The dash covers that share of the circumference: for r =
 * 27 it is 0.68 * 169.6, about 115. The gap of 999 has to exceed the circumference, or a second
 * dash would appear. Turning by -90 degrees moves the start from the right to the top.
 */
const donut = (x, y, r, p, part = 0.68, w = 12) =>
  circle(x, y, r, 'none', `stroke="${p.s}" stroke-width="${w}"`) +
  circle(
    x,
    y,
    r,
    'none',
    `stroke="${p.a}" stroke-width="${w}" stroke-linecap="round" stroke-dasharray="${2 * Math.PI * r * part} 999" transform="rotate(-90 ${x} ${y})"`,
  )
/**
 * Stands in for lines of text. step is measured from top to top, not between lines: at height 8
 * and step 15 the gap is 7.
 */
const rows = (x, y, widths, fill, h = 6, step = 15) =>
  widths.map((w, i) => rect(x, y + i * step, w, h, fill, h / 2)).join('')
/**
 * inside is painted over the screen but under the keyboard part. It uses stage coordinates, not
 * screen ones, and should stay within x 137 to 343 and y 93 to 225.
 */
const laptop = (p, inside) =>
  rect(128, 84, 224, 150, p.d, 12) +
  rect(137, 93, 206, 132, p.s, 5) +
  inside +
  path('M104 234H376L366 248Q364 252 358 252H122Q116 252 114 248Z', '#dfe5f2') +
  path('M208 234H272L268 241H212Z', '#b9c3d9')
/**
 * (x, y) is the tip, and the pencil turns about it, so the tip stays put at any angle. A positive
 * turn leans the other end to the right: with turn 38 and length 128 it ends near (377, 122).
 */
const pencil = (x, y, turn, p, length = 90) =>
  at(
    x,
    y,
    rect(-7, -length, 14, length - 18, p.y) +
      rect(0, -length, 7, length - 18, p.y2) +
      rect(-7, -length - 4, 14, 9, '#f58a8a', 3) +
      path('M-7 -18H7L0 0Z', '#f7dcb8') +
      path('M-2.6 -6.5H2.6L0 0Z', p.d),
    1,
    turn,
  )
/**
 * Stands on (x, y) and is 80 high before scaling. The scale comes before the palette, unlike in
 * plant.
 */
const tree = (x, y, s, p) =>
  at(
    x,
    y,
    rect(-3, -34, 6, 34, p.d, 2, 'opacity=".55"') +
      oval(0, -52, 20, 28, p.a) +
      path('M0 -80A20 28 0 0 1 0 -24Z', p.a2, 'opacity=".5"'),
    s,
  )
const cloud = (x, y, s = 1, fill = '#fff') =>
  at(
    x,
    y,
    path(
      'M-34 14a14 14 0 0 1 2 -28a20 20 0 0 1 37 -6a16 16 0 0 1 27 10a12 12 0 0 1 2 24Z',
      fill,
      'opacity=".85"',
    ),
    s,
  )
/**
 * The foot of the pole is at (x, y) and h is its height. The cloth hangs from the top, 26 high,
 * and waves 42 to the right.
 */
const flag = (x, y, p, h = 54) =>
  rect(x - 2, y - h, 4, h, p.d, 2) +
  path(
    `M${x + 2} ${y - h}C${x + 16} ${y - h - 8} ${x + 26} ${y - h + 8} ${x + 42} ${y - h}V${y - h + 26}C${x + 26} ${y - h + 34} ${x + 16} ${y - h + 18} ${x + 2} ${y - h + 26}Z`,
    p.y,
  )
/**
 * Stacks upwards from y, 24 per book, so three books end at y - 72. The list of sideways shifts
 * has three entries, which makes three the highest number of colours.
 */
const books = (x, y, p, colours = [p.a, p.y, p.a2]) =>
  colours
    .map((c, i) =>
      at(
        x + [0, 8, -4][i],
        y - 24 - i * 24,
        rect(-62, 0, 124, 24, c, 5) + rect(-50, 5, 112, 14, '#fff', 2) + rows(-46, 8, [104, 104], p.s, 2, 5),
      ),
    )
    .join('')
/**
 * Counts row by row. gx and gy are distances from one left or top edge to the next, not gaps. With
 * 3 columns, x 330, y 174, gx 23 and gy 24, window 4 is in column 1 and row 1, at (353, 198).
 */
const windows = (x, y, columns, lines, w, h, gx, gy, fill) =>
  each(columns * lines, i => rect(x + (i % columns) * gx, y + Math.floor(i / columns) * gy, w, h, fill, 2))
/**
 * The snow cap repeats the peak's outline and meets the slopes at (166, 115) and (234, 113). Move
 * a slope and the cap has to move with it.
 */
const mountains = p =>
  path('M60 250L190 84Q200 72 210 84L350 250Z', p.a) +
  path('M200 76Q206 76 210 84L350 250H222L236 190L212 160Z', p.a2, 'opacity=".6"') +
  path('M166 115L190 84Q200 72 210 84L234 113L218 128L204 114L188 130Z', '#fff') +
  path('M250 250L330 142Q338 132 346 142L430 250Z', p.b) +
  path('M338 136Q343 137 346 142L430 250H352L360 196Z', p.a, 'opacity=".35"')

/**
 * Each entry takes a palette and returns SVG text without an outer svg element; later terms paint
 * over earlier ones. lesson.mjs looks the entries up by key, so a renamed key must change there
 * too. The ids of clip paths and gradients count for the whole document, so they must differ from
 * each other and from "board" and "curtain" in the lesson.
 */
export const motifs = {
  // At 1.75 the shield spans y from 23 to 236, and the helmet is painted later to cover its lower
  // left. Helmet and cone are drawn around their own foot points, so moving one means changing a
  // single pair of numbers. The cone keeps its orange in each palette.
  safety: p =>
    shadow(240, 252, 150, p) +
    at(250, 128, shield(p.a, p.a2), 1.75) +
    tick(262, 92, 24, '#fff', 12) +
    at(
      190,
      250,
      path('M-84 -18C-84 -116 84 -116 84 -18Z', p.y) +
        path('M20 -88C66 -78 84 -50 84 -18H40C44 -46 36 -72 20 -88Z', p.y2, 'opacity=".6"') +
        path('M-15 -94Q0 -98 15 -94V-18H-15Z', '#fff', 'opacity=".55"') +
        rect(-100, -20, 200, 18, p.y, 9) +
        rect(-100, -10, 200, 8, p.y2, 4),
    ) +
    at(
      350,
      251,
      path('M-8 -86H8L28 -6H-28Z', '#ff7a45') +
        path('M-13.5 -64H13.5L18 -46H-18ZM-22 -30H22L26 -14H-26Z', '#fff') +
        rect(-38, -8, 76, 9, '#e25f2c', 4),
    ),

  // The title bar is a rounded strip with a square one over its lower part, so just the upper
  // corners look round. The curve is set by hand to pass above the tops of the bars; new bar
  // heights need new points. The small card comes last and overlaps the window's corner.
  data: p =>
    shadow(240, 254, 160, p) +
    card(104, 52, 250, 184) +
    rect(104, 52, 250, 26, p.a, 12) +
    rect(104, 66, 250, 12, p.a) +
    circle(120, 65, 4, '#fff') +
    circle(134, 65, 4, '#fff', 'opacity=".6"') +
    bars(124, 218, [46, 74, 58, 96, 118], 18, 10, [p.b, p.a]) +
    line('M126 150L158 128L186 138L214 102L246 92', p.y, 5) +
    circle(246, 92, 6, p.y) +
    donut(304, 124, 27, p) +
    rows(280, 174, [54, 40, 48], p.s, 8, 15) +
    card(318, 150, 100, 96, 14) +
    pie(368, 190, 27, p) +
    rect(342, 226, 52, 7, p.s, 3),

  // At 1.25 the bodies end at 190 + 237, far below the stage, so no cut edge shows. The tails lean
  // towards the middle. The three dots at 294, 320 and 346 are centred in their bubble, whose
  // middle is 262 + 58.
  talk: p =>
    colleague(2, 152, 190, 1.25) +
    colleague(3, 330, 190, 1.25) +
    bubble(92, 50, 128, 62, '#fff', 1) +
    rows(112, 68, [88, 60], p.b, 8, 17) +
    bubble(262, 40, 116, 66, p.a, -1) +
    each(3, i => circle(294 + i * 26, 73, 7, '#fff')),

  // The strap starts at y = -60 so that its ends stay out of sight, and the narrower line leaves
  // an edge of 3 on both sides. The portrait would reach y = 304, so it is clipped to the circle
  // of radius 38, the size of the blue disc behind it; the white disc of 42 leaves a ring of 4.
  badge: p =>
    shadow(238, 256, 130, p) +
    line('M172 -60L238 76L304 -60', p.a2, 14) +
    line('M172 -60L238 76L304 -60', p.a, 8) +
    rect(226, 66, 24, 22, p.d, 5) +
    card(168, 82, 142, 170, 16) +
    rect(168, 82, 142, 48, p.a, 16) +
    rect(168, 112, 142, 18, p.a) +
    rect(218, 92, 42, 8, '#fff', 4) +
    `<clipPath id="face"><circle cx="239" cy="152" r="38"/></clipPath>` +
    circle(239, 152, 42, '#fff') +
    circle(239, 152, 38, p.b) +
    `<g clip-path="url(#face)">${colleague(4, 239, 152, 0.8)}</g>` +
    rect(203, 204, 72, 10, p.d, 5) +
    rect(215, 222, 48, 7, p.b, 3) +
    plant(120, 254, p, 1.05) +
    mug(358, 254, p) +
    star(350, 96, 12, p.y) +
    star(122, 92, 8, '#fff'),

  // The trees get a copy of the palette with a and a2 replaced by the accent tones, which sets
  // them off from the mountain; p itself stays unchanged. The trail is a line of dots, made by
  // dashes of 1 with round caps, and ends just below the flag's foot at (200, 80).
  summit: p =>
    circle(318, 78, 28, p.y) +
    cloud(116, 136, 0.9) +
    cloud(388, 110, 0.8) +
    mountains(p) +
    line(
      'M150 250C210 236 130 214 178 200S214 172 196 150S206 122 200 92',
      '#fff',
      5,
      'stroke-dasharray="1 12"',
    ) +
    flag(200, 80, p, 48) +
    [
      [84, 254, 0.85],
      [110, 257, 0.6],
      [300, 257, 0.6],
      [410, 255, 0.85],
    ]
      .map(([x, y, s]) => tree(x, y, s, { ...p, a: p.y, a2: p.y2 }))
      .join(''),

  // Seven stripes of 38.3 make 268.1, the width of the beam above them. An odd count gives both
  // ends the same colour. The arc radius of 19.15 is half a stripe, so the hem is made of half
  // rounds. The goods stand on y = 224, the top of the sill.
  shop: p =>
    shadow(240, 253, 160, p) +
    rect(118, 112, 244, 139, '#fff', 4) +
    rect(118, 66, 244, 30, p.d, 6) +
    each(5, i => star(192 + i * 24, 81, 6.5, p.y)) +
    rect(136, 150, 118, 74, p.s, 4) +
    at(196, 224, rect(-44, -26, 26, 26, p.a, 3) + rect(-12, -42, 22, 42, p.y, 3) + circle(28, -14, 14, p.b)) +
    path('M140 154H176L150 200H140Z', '#fff', 'opacity=".55"') +
    rect(130, 224, 130, 9, p.a2, 3) +
    rect(278, 148, 62, 103, p.a2, 4) +
    rect(286, 156, 46, 66, p.s, 3) +
    circle(332, 232, 4, p.y) +
    each(7, i =>
      path(`M${106 + i * 38.3} 94H${144.3 + i * 38.3}V128a19.15 19 0 0 1 -38.3 0Z`, i % 2 ? '#fff' : p.a),
    ) +
    rect(106, 92, 268, 6, p.a2, 2) +
    plant(88, 254, p, 0.9) +
    tree(404, 254, 1.1, p),

  // The swatches fill two columns and three rows: number 5 lands at (358, 202) and ends at (386,
  // 227), inside the card. The two handle points in the list repeat the ends of the curve above
  // and must change with it.
  design: p =>
    shadow(240, 254, 150, p) +
    card(112, 56, 220, 176) +
    circle(176, 128, 38, p.a) +
    rect(206, 104, 74, 74, p.y, 8, 'opacity=".92"') +
    path('M196 208L236 140L276 208Z', p.a2, 'opacity=".9"') +
    line('M130 200C150 96 280 60 312 92', p.d, 3) +
    ['130 200', '312 92']
      .map(c => {
        const [x, y] = c.split(' ').map(Number)
        // Half the side is taken off so that the handle is centred on the point: 130 gives 124 to
        // 136.
        return rect(x - 6, y - 6, 12, 12, '#fff', 2, `stroke="${p.d}" stroke-width="3"`)
      })
      .join('') +
    card(312, 126, 88, 112) +
    [p.a, p.y, p.b, p.d, p.a2, p.s]
      .map((c, i) => rect(324 + (i % 2) * 34, 138 + Math.floor(i / 2) * 32, 28, 25, c, 6))
      .join('') +
    pencil(296, 226, 38, p, 128),

  // The bars stand on y = 142, behind the rim that covers 140 to 158. Because the pot is painted
  // later, they seem to rise out of it. pie is drawn at (0, 0) because at already moves it into
  // place.
  kitchen: p =>
    shadow(232, 254, 150, p) +
    bars(160, 142, [52, 84, 66, 102], 22, 10, [p.a, p.y2, p.b, p.a2]) +
    at(318, 96, pie(0, 0, 32, p)) +
    line('M128 98L152 74L176 84', p.d, 4, 'opacity=".5"') +
    circle(176, 84, 5, p.d, 'opacity=".6"') +
    path('M136 150H324V214Q324 250 288 250H172Q136 250 136 214Z', p.d) +
    path('M254 150H324V214Q324 250 288 250H254Z', '#000', 'opacity=".14"') +
    rect(126, 140, 208, 18, p.d, 9) +
    rect(132, 143, 196, 5, '#fff', 2, 'opacity=".25"') +
    rect(104, 172, 36, 14, p.y2, 7) +
    rect(320, 172, 36, 14, p.y2, 7) +
    circle(230, 204, 24, '#fff', 'opacity=".95"') +
    line('M218 210L227 200L234 206L244 194', p.a, 4) +
    at(
      392,
      250,
      rect(-5, -110, 10, 84, '#c98d56', 5) + oval(0, -18, 17, 24, '#dba36c') + oval(0, -20, 9, 15, '#b9793f'),
    ) +
    at(
      72,
      250,
      path('M-18 -44H18L22 0H-22Z', '#fff') +
        rect(-20, -54, 40, 12, p.a, 4) +
        circle(-6, -20, 3, p.d) +
        circle(6, -14, 3, p.d) +
        circle(2, -28, 3, p.d),
    ),

  // The large gears take the glow colour as their hole. The handle is drawn before the glass,
  // which hides its inner end. The gear under the glass reaches 34 * 1.22, about 41, and so stays
  // clear of the frame, whose inner edge is at 60.5.
  quality: p =>
    shadow(240, 254, 140, p) +
    gear(160, 176, 56, p.b, p.glow, 10) +
    gear(318, 190, 44, p.a2, p.glow, 8) +
    at(
      246,
      124,
      line('M46 46L104 106', p.d, 20) +
        line('M62 62L104 106', p.y, 12) +
        circle(0, 0, 66, '#fff') +
        circle(0, 0, 66, p.s, `stroke="${p.d}" stroke-width="11"`) +
        gear(0, 0, 34, p.a, '#fff', 8) +
        line('M-44 -18A48 48 0 0 1 -18 -44', '#fff', 7),
    ) +
    circle(372, 82, 25, p.y) +
    tick(371, 83, 10, '#fff', 6) +
    circle(106, 90, 9, p.y) +
    circle(128, 72, 5, '#fff'),

  // Things on a shelf satisfy y + h = top of the board: 70 + 42 = 112, 134 + 44 = 178 and 195 + 48
  // = 243. Keep that sum when changing a size, or the box floats. The forklift has its own origin
  // on the floor; its box ends at -12, where the fork begins.
  storage: p =>
    shadow(236, 253, 170, p) +
    rect(70, 56, 9, 196, p.a2, 2) +
    rect(258, 56, 9, 196, p.a2, 2) +
    rect(64, 112, 210, 9, p.a, 2) +
    rect(64, 178, 210, 9, p.a, 2) +
    rect(64, 243, 210, 9, p.a, 2) +
    box(88, 70, 46, 42) +
    box(140, 82, 34, 30) +
    box(198, 66, 52, 46) +
    box(90, 134, 58, 44) +
    box(156, 146, 40, 32) +
    rect(206, 140, 40, 38, p.y, 3) +
    rect(90, 200, 44, 43, p.b, 3) +
    box(142, 195, 58, 48) +
    box(208, 209, 40, 34) +
    at(
      372,
      252,
      path('M-30 -92H24L36 -40H-30Z', 'none', `stroke="${p.d}" stroke-width="7" stroke-linejoin="round"`) +
        path('M-44 -52H28Q50 -52 54 -34V-14H-44Z', p.y) +
        path('M-44 -30H54V-14H-44Z', p.y2) +
        rect(-54, -126, 9, 118, p.d, 2) +
        rect(-92, -12, 44, 6, p.d, 2) +
        box(-96, -52, 40, 40) +
        circle(-24, -12, 15, p.d) +
        circle(-24, -12, 6, p.s) +
        circle(32, -12, 15, p.d) +
        circle(32, -12, 6, p.s) +
        rect(-12, -66, 24, 14, p.d, 4),
    ),

  // The headset shares the face's centre but not its scale of 1.55, so its numbers are already in
  // stage units: the ears lie at 25 * 1.55, about 39, inside the pads from 34 to 52. A new scale
  // for the colleague means new numbers for the headset.
  service: p =>
    colleague(12, 236, 172, 1.55) +
    at(
      236,
      172,
      line('M-42 -4C-48 -76 48 -76 42 -4', p.d, 8) +
        rect(-52, -14, 18, 36, p.a, 9) +
        rect(34, -14, 18, 36, p.a, 9) +
        line('M-42 22Q-40 42 -14 42', p.d, 5) +
        oval(-12, 42, 8, 5, p.d),
    ) +
    bubble(78, 64, 100, 56, '#fff', 1) +
    each(3, i => star(103 + i * 25, 92, 8, p.y)) +
    bubble(320, 50, 92, 64, p.y, -1) +
    heart(366, 83, 1.6, '#fff') +
    bubble(340, 148, 78, 42, '#fff', -1) +
    rows(356, 162, [46, 30], p.b, 5, 10),

  // Columns start every 90 units from 108 and are 82 wide; cards of 66 sit 8 inside them. Lines on
  // a card are white on a or b and dark otherwise, so that they stay readable. The tilted card
  // comes last and sticks out over the edge of its column, as if on its way to the next.
  board: p =>
    shadow(240, 256, 150, p) +
    line('M150 226L134 256M330 226L346 256', p.d, 8) +
    card(94, 48, 292, 182, 14) +
    rect(94, 48, 292, 14, p.a2, 7) +
    each(
      3,
      i => rect(108 + i * 90, 74, 82, 144, p.s, 8) + rect(118 + i * 90, 84, 34, 7, [p.b, p.y, p.a][i], 3),
    ) +
    [
      [116, 100, p.b],
      [116, 142, '#fff'],
      [206, 100, p.y],
      [296, 100, '#fff'],
      [296, 142, p.a],
    ]
      .map(([x, y, c], i) =>
        at(
          x + 33,
          y + 18,
          rect(-33, -18, 66, 36, c, 5) +
            `<g opacity=".45">${rows(-24, -8, [40, 26], c === p.a || c === p.b ? '#fff' : p.d, 4, 10)}</g>`,
        ),
      )
      .join('') +
    at(
      252,
      170,
      rect(-33, -18, 66, 36, p.y, 5) + circle(-18, 0, 8, p.a) + rows(-4, -6, [28, 20], '#fff', 4, 9),
      1,
      -7,
    ) +
    plant(412, 256, p, 0.9),

  // Every third mark is longer and darker. The shaded sector, of radius 52, ends at (260, 184),
  // 120 degrees from the top, the same direction as the second hand of the clock; change them
  // together. Day 6 of the calendar sits in column 2 of row 1, at (361, 198), and the tick is
  // centred on it.
  clock: p =>
    shadow(230, 255, 140, p) +
    line('M168 232L150 254M262 232L280 254', p.d, 12) +
    at(160, 92, oval(0, 0, 30, 20, p.y), 1, -38) +
    at(270, 92, oval(0, 0, 30, 20, p.y), 1, 38) +
    circle(215, 158, 86, p.a) +
    path('M215 72A86 86 0 0 1 215 244Z', p.a2, 'opacity=".5"') +
    circle(215, 158, 68, '#fff') +
    each(
      12,
      i =>
        `<rect x="213" y="98" width="4" height="${i % 3 ? 6 : 12}" rx="2" fill="${i % 3 ? p.b : p.d}" transform="rotate(${i * 30} 215 158)"/>`,
    ) +
    path('M215 158V106A52 52 0 0 1 260 184Z', p.s) +
    line('M215 158V114', p.d, 7) +
    line('M215 158L246 176', p.y2, 7) +
    circle(215, 158, 8, p.d) +
    card(306, 138, 104, 112) +
    rect(306, 138, 104, 28, p.y, 12) +
    rect(306, 154, 104, 12, p.y) +
    rect(328, 128, 7, 20, p.d, 3) +
    rect(382, 128, 7, 20, p.d, 3) +
    each(12, i => rect(317 + (i % 4) * 22, 176 + Math.floor(i / 4) * 22, 15, 15, i === 6 ? p.a : p.s, 4)) +
    tick(368, 206, 5, '#fff', 3),

  // Key 11, the last one, takes the accent, and the rest of the third column the main colour.
  // Coins are painted from the bottom up, 13 apart, so each covers the top of the one below. A
  // pile of 5 has its top face at 234 - 4 * 13 = 182.
  finance: p =>
    shadow(240, 254, 160, p) +
    path(
      'M120 56H236V244L224 234L212 244L200 234L188 244L176 234L164 244L152 234L140 244L128 234L120 244Z',
      '#fff',
    ) +
    rect(138, 76, 52, 10, p.a, 5) +
    rows(138, 102, [80, 64, 76, 56], p.s, 8, 19) +
    rect(138, 186, 40, 10, p.b, 5) +
    rect(190, 186, 28, 10, p.y2, 5) +
    at(
      276,
      162,
      rect(-52, -84, 108, 172, p.d, 16) +
        rect(-38, -70, 80, 36, p.s, 6) +
        rect(10, -56, 22, 8, p.a, 3) +
        each(12, i =>
          rect(
            -38 + (i % 3) * 29,
            -22 + Math.floor(i / 3) * 26,
            22,
            19,
            i === 11 ? p.y : i % 3 === 2 ? p.a : '#fff',
            6,
          ),
        ),
      1,
      5,
    ) +
    [
      [366, 5],
      [410, 3],
    ]
      .map(([x, k]) =>
        each(
          k,
          i =>
            oval(x, 244 - i * 13, 24, 8, p.y2) +
            rect(x - 24, 234 - i * 13, 48, 10, p.y2) +
            oval(x, 234 - i * 13, 24, 8, p.y),
        ),
      )
      .join(''),

  // The password field goes in through laptop, in stage coordinates. The shield is painted
  // afterwards because it spans y from 61 to 177 and so rises above the lid, which starts at 84.
  // The keyhole is cut in appearance only: it has the colour of the shield's shaded half.
  security: p =>
    shadow(240, 256, 160, p) +
    laptop(
      p,
      rect(160, 176, 160, 28, '#fff', 14) +
        each(6, i => circle(184 + i * 18, 190, 5, p.d)) +
        circle(304, 190, 9, p.a),
    ) +
    at(240, 118, shield(p.a, p.a2), 0.95) +
    at(
      240,
      116,
      line('M-13 -4V-14A13 13 0 0 1 13 -14V-4', '#fff', 7) +
        rect(-21, -6, 42, 32, '#fff', 7) +
        circle(0, 7, 5, p.a2) +
        rect(-2, 8, 4, 10, p.a2, 2),
    ) +
    at(
      402,
      250,
      circle(0, -62, 20, 'none', `stroke="${p.y}" stroke-width="10"`) +
        rect(-5, -42, 10, 42, p.y, 3) +
        rect(0, -14, 16, 8, p.y, 2) +
        rect(0, -28, 12, 8, p.y, 2),
    ) +
    plant(76, 254, p, 0.85),

  // Boxes end at 170 + 44 = 214, the top of the belt. The joints are painted after the arm to
  // cover where its pieces meet. The gripper and the middle box share the centre x = 247, and the
  // fingers end at 160, 10 above the lid.
  robot: p =>
    shadow(240, 256, 170, p) +
    rect(70, 214, 340, 20, p.d, 10) +
    each(11, i => circle(86 + i * 31, 224, 6, p.b)) +
    rect(98, 234, 10, 20, p.d) +
    rect(372, 234, 10, 20, p.d) +
    box(92, 170, 50, 44) +
    box(334, 170, 50, 44) +
    box(222, 170, 50, 44) +
    at(166, 214, rect(-30, -18, 60, 18, p.d, 5) + rect(-17, -40, 34, 28, p.a2, 6)) +
    line('M166 172L146 88', p.a, 26) +
    line('M146 88L234 66', p.a, 22) +
    line('M160 148L149 100', '#fff', 4, 'opacity=".5"') +
    circle(166, 174, 17, p.y) +
    circle(166, 174, 6, p.d) +
    circle(146, 88, 17, p.y) +
    circle(146, 88, 6, p.d) +
    circle(240, 66, 14, p.y) +
    rect(241, 74, 12, 44, p.a2, 4) +
    path('M226 118H268V128L274 160H264L258 134H236L230 160H220L226 128Z', p.d) +
    gear(346, 98, 26, p.b, p.glow) +
    gear(386, 126, 17, p.y, p.glow),

  // Three books starting at 252 end at 180, which is where the stem begins; another number of
  // books would need a different start. Both leaves grow from points on the stem, at y = 132 and y
  // = 112.
  growth: p =>
    shadow(240, 254, 120, p) +
    books(236, 252, p) +
    line('M240 180C238 150 242 128 240 96', p.a2, 7) +
    path('M240 132C200 132 176 108 174 78C210 76 238 96 240 132Z', p.a) +
    path('M240 112C242 78 270 54 306 56C306 90 280 114 240 112Z', p.b) +
    path('M240 132C222 112 204 96 174 78', 'none', `stroke="#fff" stroke-width="2" opacity=".5"`) +
    star(332, 110, 11, p.y) +
    star(144, 134, 8, '#fff') +
    circle(340, 70, 5, '#fff') +
    mug(350, 254, p) +
    plant(118, 254, p, 0.7),

  // Step i starts at 222 - 30 i and is 30 + 30 i high, so the steps share the bottom 252. They are
  // 64 wide but 56 apart, and each covers the rounded corner of the one before. The flag stands in
  // the middle of the top step, at (352, 102), and the walker's back foot on step 2, at y = 162.
  stairs: p =>
    shadow(240, 254, 160, p) +
    each(
      5,
      i =>
        rect(96 + i * 56, 222 - i * 30, 64, 30 + i * 30, [p.b, p.a, p.b, p.a, p.a2][i], 5) +
        rect(96 + i * 56, 222 - i * 30, 64, 7, '#fff', 3, 'opacity=".5"'),
    ) +
    flag(352, 102, p, 56) +
    at(228, 162, walker(p), 0.92) +
    cloud(118, 96) +
    star(296, 70, 9, p.y) +
    circle(184, 60, 5, '#fff'),

  // The hill runs from -100 to 620, past both sides of the stage, so its ends do not show there. A
  // pin has its tip at the origin, so scaling leaves it on its spot. Pins get smaller further up,
  // 1.1, 0.95 and 0.8, which makes the road recede.
  road: p =>
    path('M-100 250C40 190 120 214 240 196S420 160 620 190V320H-100Z', p.b, 'opacity=".7"') +
    path(
      'M128 310C300 262 90 226 210 190C300 164 212 140 250 116L262 116C270 146 350 158 276 200C216 234 420 250 330 310Z',
      p.d,
      'opacity=".85"',
    ) +
    line('M230 306C322 262 168 228 244 194C300 168 236 146 256 120', '#fff', 4, 'stroke-dasharray="12 12"') +
    [
      [150, 216, p.y, 1.1],
      [318, 178, p.a, 0.95],
      [256, 110, p.a2, 0.8],
    ]
      .map(([x, y, c, s]) =>
        at(
          x,
          y,
          oval(0, 2, 12, 4, p.d, 'opacity=".3"') +
            path('M0 0C-8 -18 -25 -28 -25 -49A25 25 0 0 1 25 -49C25 -28 8 -18 0 0Z', c) +
            circle(0, -49, 11, '#fff'),
          s,
        ),
      )
      .join('') +
    tree(96, 214, 0.9, p) +
    tree(384, 214, 1.1, p) +
    tree(412, 220, 0.8, p) +
    cloud(110, 76) +
    cloud(372, 62, 0.8),

  // Marks stand 15 degrees apart, and every sixth is long, which gives the four main directions.
  // The needle is 66 long, so its tip stays inside the marks, which begin 68 from the centre. Its
  // four parts turn together by 32 degrees.
  compass: p =>
    shadow(240, 256, 110, p) +
    circle(240, 148, 102, p.d) +
    circle(240, 148, 88, '#fff') +
    each(
      24,
      i =>
        `<rect x="238.5" y="66" width="3" height="${i % 6 ? 7 : 14}" rx="1.5" fill="${i % 6 ? p.b : p.a}" transform="rotate(${i * 15} 240 148)"/>`,
    ) +
    circle(240, 148, 56, p.s) +
    at(
      240,
      148,
      path('M0 -66L15 0H-15Z', p.y) +
        path('M0 -66L15 0H0Z', p.y2) +
        path('M0 66L15 0H-15Z', p.a) +
        path('M0 66L15 0H0Z', p.a2) +
        circle(0, 0, 9, '#fff') +
        circle(0, 0, 4, p.d),
      1,
      32,
    ) +
    rect(228, 30, 24, 18, p.y, 5) +
    star(108, 112, 12, p.y) +
    star(378, 96, 9, '#fff') +
    star(372, 196, 13, p.y) +
    star(116, 206, 8, '#fff'),

  // The low building is painted after the chimney and the hall and covers the foot of one and the
  // left edge of the other. The windows at the right end at 330 + 2 * 23 + 16 = 392, which leaves
  // 12 on both sides of the wall. Rows with a single line pass 0 for gy, as it has no effect
  // there.
  factory: p =>
    shadow(240, 253, 180, p) +
    cloud(118, 50, 0.9) +
    cloud(166, 72, 0.6) +
    path('M104 110H134L140 250H98Z', p.a2) +
    rect(101, 122, 36, 10, '#fff', 0, 'opacity=".6"') +
    path('M150 250V150L206 116V150L262 116V150L318 116V250Z', p.a) +
    path('M206 116V150L262 116V150L318 116V132L262 162V150L206 180V150Z', p.a2, 'opacity=".35"') +
    rect(72, 186, 96, 64, p.d, 3) +
    rect(318, 150, 86, 100, '#fff', 4) +
    rect(318, 150, 86, 12, p.y, 3) +
    windows(330, 174, 3, 2, 16, 14, 23, 24, p.b) +
    rect(350, 222, 22, 28, p.d, 2) +
    windows(168, 186, 5, 1, 18, 16, 28, 0, '#fff') +
    rect(196, 216, 76, 34, p.d, 3) +
    rows(196, 222, [76, 76, 76], p.b, 2, 9) +
    windows(84, 202, 3, 1, 16, 12, 26, 0, p.y) +
    tree(430, 254, 0.9, p) +
    tree(52, 254, 0.7, p),

  // Neighbours share an edge by drawing the same arc in opposite directions with opposite sweep
  // flags; change one side alone and the tab no longer fits its gap. The fourth piece has the
  // matching outline but is moved by (46, 32) and turned by 9 degrees, so it looks about to drop
  // in.
  puzzle: p =>
    shadow(240, 254, 120, p) +
    at(
      240,
      150,
      [
        ['M-92 -92H-10V-60a16 16 0 1 0 0 28V-6H-34a16 16 0 1 0 -28 0H-92Z', p.a, 0],
        ['M-10 -92H76V-6H46a16 16 0 1 1 -28 0H-10V-32a16 16 0 1 1 0 -28Z', p.y, 0],
        ['M-92 -6H-62a16 16 0 1 1 28 0H-10V22a16 16 0 1 1 0 28V80H-92Z', p.b, 0],
      ]
        .map(([d, c]) => path(d, c, 'stroke="#fff" stroke-width="5" stroke-linejoin="round"'))
        .join('') +
        at(
          46,
          32,
          path(
            'M-10 -6H18a16 16 0 1 0 28 0H76V80H-10V50a16 16 0 1 0 0 -28Z',
            p.a2,
            'stroke="#fff" stroke-width="5" stroke-linejoin="round"',
          ),
          1,
          9,
        ),
    ) +
    star(118, 84, 9, '#fff') +
    star(364, 82, 12, p.y) +
    circle(384, 118, 5, '#fff'),

  // Rows are 36 apart. The first three get a filled box with a tick and the fourth, at y = 200,
  // stays empty. The upper text line shrinks by 9 per row, from 88 to 61, so the rows look less
  // uniform.
  exam: p =>
    shadow(240, 256, 130, p) +
    at(230, 150, rect(-82, -104, 164, 206, p.b, 12), 1, 6) +
    card(146, 44, 168, 206, 12) +
    rect(166, 62, 70, 12, p.d, 6) +
    each(
      4,
      i =>
        rect(166, 92 + i * 36, 22, 22, i < 3 ? p.a : p.s, 6) +
        (i < 3 ? tick(176, 104 + i * 36, 6, '#fff', 4) : '') +
        rows(200, 95 + i * 36, [88 - i * 9, 58], p.s, 6, 11),
    ) +
    pencil(296, 236, 32, p, 150) +
    plant(104, 256, p, 0.95),

  // The pale sector is painted first and covers about two thirds of the dial; the yellow one lies
  // over its beginning and ends 108 degrees from the top, at 30%. The hand points along that end,
  // so its direction must change together with the yellow arc.
  stopwatch: p =>
    shadow(240, 256, 120, p) +
    card(92, 84, 124, 158, 12) +
    rows(110, 106, [64, 88, 76, 86, 60], p.s, 9, 25) +
    rect(256, 32, 28, 20, p.d, 5) +
    rect(262, 48, 16, 16, p.a2) +
    at(270, 152, rect(-8, -106, 16, 20, p.d, 4), 1, 42) +
    circle(270, 152, 92, p.a) +
    path('M270 60A92 92 0 0 1 270 244Z', p.a2, 'opacity=".5"') +
    circle(270, 152, 74, '#fff') +
    path('M270 152V90A62 62 0 1 1 216 182Z', p.s) +
    path('M270 152V90A62 62 0 0 1 329 171Z', p.y) +
    each(
      12,
      i =>
        `<rect x="268" y="84" width="4" height="9" rx="2" fill="${p.d}" transform="rotate(${i * 30} 270 152)"/>`,
    ) +
    line('M270 152L310 165', p.d, 7) +
    circle(270, 152, 9, p.d) +
    star(396, 96, 10, p.y) +
    star(384, 208, 7, '#fff'),

  // The handles come before the cup, which hides their inner ends. The darker path repeats the
  // cup's right edge for shading. The confetti turns by 35 degrees more per piece, starting at 20,
  // so no two pieces lie alike.
  trophy: p =>
    shadow(240, 256, 120, p) +
    line('M184 84H150Q146 140 200 146M296 84H330Q334 140 280 146', p.y2, 12) +
    path('M180 62H300C302 130 284 172 240 178C196 172 178 130 180 62Z', p.y) +
    path('M252 62H300C302 130 284 172 240 178C262 150 262 110 252 62Z', p.y2, 'opacity=".7"') +
    rect(172, 54, 136, 14, p.y, 7) +
    star(238, 112, 23, '#fff') +
    rect(230, 174, 20, 34, p.y2) +
    path('M206 206H274L282 224H198Z', p.y) +
    rect(184, 222, 112, 30, p.d, 6) +
    rect(212, 232, 56, 9, p.b, 4) +
    [
      [112, 84, p.a],
      [140, 176, p.b],
      [366, 90, p.b],
      [350, 188, p.a],
      [388, 146, p.y],
      [92, 140, p.y],
    ]
      .map(([x, y, c], i) => at(x, y, rect(-5, -9, 10, 18, c, 3), 1, i * 35 + 20))
      .join(''),

  // The colleague would reach down to about y = 368, so the clip path cuts the body at the inner
  // screen. The chart card is painted outside the clip, after it, and so lies in front. The
  // tallest bar ends at 146 - 52 = 94, below the card's top edge at 76.
  presenter: p =>
    card(74, 44, 332, 196, 16, p.d) +
    rect(84, 54, 312, 176, p.glow, 8) +
    `<clipPath id="screen"><rect x="84" y="54" width="312" height="176" rx="8"/></clipPath><g clip-path="url(#screen)">${rect(84, 54, 312, 176, p.s)}${colleague(1, 170, 150, 1.15)}</g>` +
    card(250, 76, 122, 84, 8) +
    bars(266, 146, [22, 38, 30, 52], 15, 9, [p.b, p.a]) +
    rect(98, 66, 52, 20, '#f0524f', 10) +
    circle(110, 76, 4, '#fff') +
    rect(119, 73, 22, 6, '#fff', 3) +
    rows(250, 176, [122, 84], p.b, 8, 16) +
    path('M210 240H270L278 262H202Z', p.d) +
    rect(176, 258, 128, 9, p.d, 4) +
    heart(420, 130, 1.5, '#ff6f7d') +
    heart(436, 92, 1, p.y) +
    heart(416, 64, 0.8, '#fff'),

  // Each wave runs an eighth of a circle, with 0.7 standing for the cosine of 45 degrees; the left
  // arc and the right one use opposite sweep flags to mirror each other. The opacity falls with
  // the distance: 0.75, 0.53, 0.31.
  mic: p =>
    shadow(240, 256, 100, p) +
    [70, 100, 130]
      .map((r, i) =>
        line(
          `M${240 - r} 150A${r} ${r} 0 0 1 ${240 - r * 0.7} ${150 - r * 0.7}M${240 + r} 150A${r} ${r} 0 0 0 ${240 + r * 0.7} ${150 - r * 0.7}`,
          p.a,
          7,
          `opacity="${0.75 - i * 0.22}"`,
        ),
      )
      .join('') +
    rect(198, 36, 84, 140, p.a, 42) +
    path('M240 36A42 42 0 0 1 282 78V134A42 42 0 0 1 240 176Z', p.a2, 'opacity=".55"') +
    each(4, i => rect(212, 70 + i * 18, 56, 6, '#fff', 3, 'opacity=".6"')) +
    rect(198, 138, 84, 12, p.y) +
    line('M178 130V142A62 62 0 0 0 302 142V130', p.d, 9) +
    rect(235, 202, 10, 44, p.d) +
    rect(192, 240, 96, 13, p.d, 6),

  // The screen lies 8 inside the case, and the clip path repeats its rounded shape because the
  // colleague is far taller than the phone. The dark strip at 18% opacity sits inside the clip,
  // over the body, so that the white lines on it can be read.
  phone: p =>
    shadow(240, 258, 110, p) +
    rect(172, 26, 136, 230, p.d, 22) +
    `<clipPath id="phone"><rect x="180" y="34" width="120" height="214" rx="15"/></clipPath><g clip-path="url(#phone)">${rect(180, 34, 120, 214, p.b)}${colleague(11, 240, 132, 1.05)}${rect(180, 196, 120, 52, '#000', 0, 'opacity=".18"')}</g>` +
    rows(192, 208, [62, 44], '#fff', 7, 14) +
    circle(280, 219, 12, '#f0524f') +
    heart(280, 220, 0.8, '#fff') +
    rect(190, 46, 42, 17, '#f0524f', 8) +
    circle(200, 54.5, 3, '#fff') +
    rect(207, 52, 17, 5, '#fff', 2) +
    bubble(82, 80, 82, 44, '#fff', 1) +
    rows(98, 94, [50, 34], p.b, 6, 12) +
    bubble(318, 124, 88, 44, p.a, -1) +
    each(3, i => circle(344 + i * 18, 146, 5, '#fff')) +
    heart(332, 90, 1.4, '#ff6f7d') +
    heart(354, 60, 0.9, p.y) +
    plant(126, 258, p, 0.9),

  // The pairs hold a position and the number that back uses for its colours; 3, 5 and 4 give three
  // different tops and three different hair colours. The backs start at y = 262 and reach 322,
  // below the stage, so their lower edge stays hidden.
  classroom: p =>
    card(170, 34, 250, 132, 10, p.d) +
    rect(178, 42, 234, 116, p.a2, 5) +
    line('M200 134C226 60 250 132 280 90S320 74 336 66', '#fff', 5) +
    circle(336, 66, 6, p.y) +
    `<g opacity=".7">${rows(356, 88, [38, 26, 34], '#fff', 6, 16)}</g>` +
    line('M150 178L200 128', '#c98d56', 5) +
    colleague(16, 110, 132, 1.05) +
    [
      [186, 3],
      [300, 5],
      [414, 4],
    ]
      .map(([x, who]) => at(x, 262, back(who, p)))
      .join(''),

  // The table is painted over the three colleagues and hides them from the chest down; it runs to
  // y = 320, past the stage. The chart stands on y = 100, just above the middle colleague's hair,
  // which begins near 108, so lowering the card would hide the bars.
  meeting: p =>
    card(176, 34, 128, 78, 8) +
    bars(196, 100, [20, 34, 28, 46], 16, 8, [p.b, p.a]) +
    colleague(9, 122, 140, 0.9) +
    colleague(4, 240, 146, 0.9) +
    colleague(15, 358, 140, 0.9) +
    path('M40 222Q240 182 440 222L470 320H10Z', '#fff') +
    path('M40 222Q240 182 440 222L443 232Q240 194 37 232Z', p.b) +
    at(160, 250, path('M-34 -8H22L34 16H-26Z', p.s) + rows(-18, -3, [36, 30], p.b, 3, 7)) +
    mug(240, 262, p) +
    at(320, 250, path('M-22 -8H34L26 16H-34Z', p.s) + rows(-16, -3, [36, 30], p.b, 3, 7)),

  // The hills go past both sides of the stage, as in road. The tent is one triangle with its right
  // part painted darker and the opening laid on top. The fire is drawn around its own foot and
  // keeps its colours in each palette.
  camp: p =>
    circle(352, 70, 24, p.y) +
    cloud(96, 70, 0.8) +
    path('M-100 220L40 150L130 200L250 130L360 196L460 150L620 220V250H-100Z', p.b, 'opacity=".7"') +
    shadow(220, 254, 140, p) +
    path('M206 96L316 252H96Z', p.a) +
    path('M206 96L316 252H230Z', p.a2) +
    path('M206 130L240 252H168Z', p.d) +
    path('M206 130L168 252H150Z', p.y) +
    line('M206 96L200 84M206 96L214 84', p.d, 4) +
    at(
      366,
      252,
      line('M-22 0L22 -8M-22 -8L22 0', '#8a5a3b', 8) +
        path('M0 -8C-26 -14 -16 -42 -2 -58C0 -44 22 -34 0 -8Z', '#ff8a4c') +
        path('M0 -8C-12 -14 -6 -28 0 -36C4 -26 12 -18 0 -8Z', '#ffd25e'),
    ) +
    tree(66, 254, 1.2, p) +
    tree(420, 254, 1, p),

  // The roof slopes from y = 66 to 44, so the first row of windows starts at 84, below its lower
  // end. Five rows end at 84 + 4 * 28 + 18 = 214, exactly where the sign above the door begins; a
  // sixth row would run into it.
  tower: p =>
    shadow(240, 253, 170, p) +
    cloud(108, 76) +
    cloud(384, 58, 0.8) +
    rect(96, 132, 84, 120, p.b, 4) +
    windows(110, 148, 3, 4, 14, 14, 22, 24, '#fff') +
    path('M180 66L296 44V252H180Z', p.a) +
    path('M296 44L322 62V252H296Z', p.a2) +
    windows(194, 84, 5, 5, 14, 18, 20, 28, p.s) +
    rect(222, 222, 34, 30, p.d, 3) +
    rect(322, 156, 72, 96, '#fff', 4) +
    windows(334, 172, 3, 3, 12, 12, 19, 22, p.y) +
    rect(206, 214, 66, 8, p.y, 3) +
    tree(70, 254, 1, p) +
    tree(424, 254, 1, p),

  // One branch is drawn and then mirrored by passing the text "-1 1" as scale. The leaves are
  // turned from 72 to -28 degrees and pushed out by 100, which places them along the branch, an
  // arc of that radius. The ribbons come first so that the medal covers their ends.
  medal: p =>
    shadow(240, 256, 90, p) +
    path('M186 24H226L254 122L214 134Z', p.a) +
    path('M294 24H254L226 122L266 134Z', p.a2) +
    circle(240, 174, 68, p.y2) +
    circle(240, 172, 66, p.y) +
    circle(240, 172, 50, p.y2, 'opacity=".45"') +
    star(240, 172, 31, '#fff') +
    [-1, 1]
      .map(side =>
        at(
          240,
          160,
          line('M18 98A100 100 0 0 0 86 -52', p.a, 4) +
            each(
              6,
              i =>
                `<g transform="rotate(${72 - i * 20}) translate(100 0)">${at(9, -3, oval(0, -10, 6, 14, p.a), 1, 32)}${at(-8, -3, oval(0, -10, 5, 12, p.b), 1, -30)}</g>`,
            ),
          `${side} 1`,
        ),
      )
      .join(''),

  // Painted from the outside in, with scales 1, 1.12 and 1.28, so the larger person in the middle
  // stands in front. Sorting these calls by number would break the overlap.
  team: p =>
    colleague(14, 98, 180, 1) +
    colleague(7, 382, 180, 1) +
    colleague(1, 174, 176, 1.12) +
    colleague(12, 308, 176, 1.12) +
    colleague(5, 240, 182, 1.28) +
    bubble(196, 36, 88, 52, '#fff', -1) +
    heart(240, 64, 1.5, '#ff6f7d') +
    star(120, 84, 10, p.y) +
    star(358, 86, 10, p.y) +
    circle(88, 112, 5, '#fff') +
    circle(392, 112, 5, '#fff'),

  // Flames and fins come before the hull, which covers where they join it. Both flames start at y
  // = 196, the hull's lower edge. Cloud puffs alternate between two heights and cycle through the
  // radii 27, 32 and 37, so the row looks uneven without random values.
  rocket: p =>
    `<g opacity=".92">${each(7, i => circle(126 + i * 38, 262 - (i % 2) * 12, 27 + (i % 3) * 5, '#fff'))}</g>` +
    path('M218 196H262L240 246Z', p.y) +
    path('M228 196H252L240 224Z', '#fff3c4') +
    path('M204 134L172 178V206L212 188ZM276 134L308 178V206L268 188Z', p.a2) +
    path('M240 26C284 62 288 130 268 196H212C192 130 196 62 240 26Z', '#fff') +
    path('M240 26C284 62 288 130 268 196H240Z', p.s) +
    path('M240 26C256 39 267 56 273 76H207C213 56 224 39 240 26Z', p.a) +
    circle(240, 112, 21, p.d) +
    circle(240, 112, 14, p.b) +
    rect(212, 168, 56, 10, p.a, 2) +
    star(122, 76, 11, p.y) +
    star(354, 56, 9, '#fff') +
    star(376, 140, 13, p.y) +
    star(104, 156, 8, '#fff') +
    circle(150, 118, 4, '#fff') +
    circle(336, 104, 4, '#fff'),

  // One blade points straight up and is turned about the hub at (0, -130) in steps of 120 degrees;
  // the extra 18 keeps the wheel from standing upright. At scale 1.1 the hub lies at y = 93 and
  // the blades reach about 73, so they stay on the stage.
  wind: p =>
    circle(114, 76, 28, p.y) +
    cloud(330, 56, 0.8) +
    path('M-100 230Q80 150 240 214T620 190V320H-100Z', p.b) +
    [
      [250, 236, 1.1],
      [350, 222, 0.75],
    ]
      .map(([x, y, s]) =>
        at(
          x,
          y,
          path('M-4 -130H4L7 0H-7Z', '#5b84c4') +
            each(
              3,
              i =>
                `<path d="M0 -130C-9 -150 -5 -184 0 -196C5 -184 7 -150 0 -130Z" fill="#5b84c4" transform="rotate(${i * 120 + 18} 0 -130)"/>`,
            ) +
            circle(0, -130, 7, p.y),
          s,
        ),
      )
      .join('') +
    at(
      140,
      250,
      path('M-62 0L-40 -56H62L40 0Z', p.a2) +
        line('M-51 -28H51M-28 0L-6 -56M6 0L28 -56', '#fff', 2.5, 'opacity=".7"') +
        rect(-4, 0, 8, 12, p.d),
    ) +
    tree(410, 240, 0.9, p),

  // Handle, horn and opening turn together by -12 degrees, which lifts the mouth of the horn. The
  // opening is painted after the horn to cover its straight edge. The sound rays and cards stand
  // outside the group, so they keep their own angles.
  megaphone: p =>
    shadow(230, 256, 110, p) +
    at(
      226,
      146,
      path('M-92 -30Q-98 0 -92 30L-40 34V-34Z', p.a2) +
        path('M-44 -36L66 -84V84L-44 36Z', p.a) +
        path('M-44 0L66 0V84L-44 36Z', p.a2, 'opacity=".45"') +
        oval(66, 0, 18, 86, p.s) +
        oval(66, 0, 9, 46, p.y) +
        path('M-66 34L-36 36L-22 90Q-22 98 -30 98H-44Q-50 98 -52 92Z', p.d),
      1,
      -12,
    ) +
    line('M334 84L366 66M346 128L384 126M338 172L370 188', p.y, 10) +
    card(86, 50, 78, 50, 8) +
    rows(98, 64, [52, 36], p.b, 6, 13) +
    card(350, 210, 68, 40, 8) +
    heart(384, 232, 1.1, '#ff6f7d'),

  // The strip along the spine is 20 wide and hides the round inner corners of both pages. Six
  // lines of 20 from -64 end at 43, well inside the page, which reaches 86. Everything in the
  // group tilts by -5 degrees, while the pencil has an angle of its own.
  notebook: p =>
    shadow(240, 256, 150, p) +
    at(
      230,
      158,
      rect(-104, -86, 104, 172, '#fff', 8) +
        rect(0, -86, 104, 172, '#fff', 8) +
        rect(-10, -86, 20, 172, p.s) +
        rect(-1, -86, 2, 172, p.b) +
        rows(-88, -64, [70, 56, 66, 40], p.s, 7, 18) +
        rect(-88, 14, 68, 52, p.b, 6) +
        path('M-88 60L-66 34L-50 50L-38 40L-20 60V62Q-20 66 -26 66H-82Q-88 66 -88 60Z', p.a) +
        rows(24, -64, [62, 66, 50, 64, 58, 30], p.s, 7, 20) +
        path('M70 -86H86V-34L78 -42L70 -34Z', p.y),
      1,
      -5,
    ) +
    pencil(352, 232, 24, p, 130) +
    mug(396, 250, p) +
    plant(84, 256, p, 0.8),

  // The gradient runs from top to bottom over the height of the beam and fades from 75% to 8%
  // opacity. The beam is painted first, so the things on the desk stand in front of the light.
  // Passing two colours to books gives two books, ending at 246 - 48 = 198.
  lamp: p =>
    `<linearGradient id="light" x2="0" y2="1"><stop stop-color="#ffe9b0" stop-opacity=".75"/><stop offset="1" stop-color="#ffe9b0" stop-opacity=".08"/></linearGradient>` +
    path('M206 118H300L372 246H150Z', 'url(#light)') +
    shadow(236, 255, 160, p) +
    rect(76, 246, 328, 10, p.a2, 5) +
    books(256, 246, p, [p.a, p.b]) +
    at(110, 246, rect(-34, -12, 68, 12, p.a2, 6)) +
    line('M110 236L142 134L232 82', p.b, 9) +
    circle(142, 134, 10, p.y) +
    at(244, 84, path('M-30 -22Q6 -40 28 -6L54 36H-52Z', p.a) + oval(1, 36, 53, 9, '#fff3c4'), 1, 0) +
    mug(360, 246, p) +
    star(372, 90, 8, '#fff') +
    circle(338, 62, 4, '#fff'),

  // The band is a half circle of radius 94 around x = 240, so its ends lie at 146 and 334. The
  // cups mirror each other about the same line: the left one ends at 170, the right one begins at
  // 480 - 170 = 310. Keep that sum when moving them.
  headphones: p =>
    shadow(240, 256, 120, p) +
    circle(240, 150, 74, '#fff', 'opacity=".55"') +
    line('M146 176V150A94 94 0 0 1 334 150V176', p.d, 15) +
    line('M162 150A78 78 0 0 1 318 150', p.b, 6) +
    rect(124, 156, 46, 86, p.a, 22) +
    rect(154, 162, 22, 74, p.a2, 10) +
    rect(310, 156, 46, 86, p.a, 22) +
    rect(304, 162, 22, 74, p.a2, 10) +
    bars(200, 212, [24, 48, 76, 40, 60, 28], 9, 6, [p.a, p.y]) +
    star(108, 92, 9, p.y) +
    star(382, 96, 11, '#fff'),

  // The second widths are the filled part of a track of 120: 96, 62 and 108 are 80%, 52% and 90%,
  // so they should not exceed 120. The faces differ in colour and mouth; their outer colours red
  // and green are fixed, while the middle one follows the palette.
  clipboard: p =>
    shadow(240, 256, 120, p) +
    rect(142, 40, 176, 214, p.a2, 14) +
    rect(154, 56, 152, 186, '#fff', 6) +
    rect(196, 28, 68, 28, p.d, 8) +
    circle(230, 36, 5, p.s) +
    [
      ['#ff8f7d', 'M-7 8Q0 1 7 8'],
      [p.y, 'M-7 6H7'],
      ['#5cc28a', 'M-7 4Q0 12 7 4'],
    ]
      .map(([c, mouth], i) =>
        at(
          182 + i * 48,
          92,
          circle(0, 0, 18, c) +
            circle(-6, -4, 2.4, '#3a2b45') +
            circle(6, -4, 2.4, '#3a2b45') +
            line(mouth, '#3a2b45', 2.6),
        ),
      )
      .join('') +
    each(
      3,
      i =>
        rect(170, 128 + i * 34, 120, 10, p.s, 5) +
        rect(170, 128 + i * 34, [96, 62, 108][i], 10, [p.a, p.y, p.b][i], 5) +
        rect(170, 144 + i * 34, 50, 5, p.s, 2),
    ) +
    pencil(334, 240, 22, p, 130) +
    plant(104, 256, p, 0.9),

  // Stars stand at 156 to 324, centred on 240 like the card and the phone. The first four are
  // filled, which makes four out of five. The card is painted after the phone and is wider, so it
  // seems to lie in front of it.
  rating: p =>
    shadow(240, 256, 110, p) +
    rect(178, 34, 124, 220, p.d, 20) +
    rect(186, 42, 108, 204, '#fff', 13) +
    circle(240, 92, 28, p.y) +
    circle(231, 87, 3, p.d) +
    circle(249, 87, 3, p.d) +
    line('M228 99Q240 111 252 99', p.d, 4) +
    rows(204, 138, [72, 50], p.s, 8, 16) +
    rect(204, 206, 72, 22, p.a, 11) +
    rect(226, 214, 28, 6, '#fff', 3) +
    card(120, 164, 240, 36, 18) +
    each(5, i => star(156 + i * 42, 182, 11, i < 4 ? p.y : p.s)) +
    bubble(322, 66, 76, 44, p.a, -1) +
    tick(359, 88, 9, '#fff', 6) +
    bubble(88, 84, 74, 44, '#fff', 1) +
    rows(102, 98, [46, 30], p.b, 6, 11),

  // The lid is 14 wider than the box on both sides, and the ribbon is painted after both, so it
  // runs across them. On each coin the lighter disc is moved up and left by 2, so the darker one
  // shows as an edge at the lower right; the star moves along with it.
  gift: p =>
    shadow(240, 256, 140, p) +
    rect(156, 136, 168, 116, p.a, 8) +
    rect(240, 136, 84, 116, p.a2, 8, 'opacity=".4"') +
    rect(142, 110, 196, 34, p.a, 8) +
    rect(142, 136, 196, 8, p.a2, 4) +
    rect(224, 110, 32, 142, p.y) +
    path(
      'M240 110C196 112 172 90 188 70C206 52 232 78 240 110ZM240 110C284 112 308 90 292 70C274 52 248 78 240 110Z',
      p.y,
    ) +
    path(
      'M240 110C214 106 198 92 202 82C212 76 230 92 240 110ZM240 110C266 106 282 92 278 82C268 76 250 92 240 110Z',
      p.y2,
    ) +
    [
      [104, 214, 22],
      [376, 222, 26],
      [396, 168, 16],
      [92, 150, 13],
    ]
      .map(
        ([x, y, r]) =>
          circle(x, y, r, p.y2) + circle(x - 2, y - 2, r - 1, p.y) + star(x - 2, y - 2, r * 0.45, '#fff'),
      )
      .join('') +
    star(340, 72, 10, '#fff') +
    star(132, 84, 8, p.y),
}

/** Someone seen from behind, sitting in a row. */
function back(who, p) {
  // The number is not looked up in people: it selects the colour of the top by its remainder after
  // 4 and the hair by its remainder after 3. For 5 that is p.y and the third hair colour. (0, 0)
  // is the top of the shoulders, and the head lies above it.
  const look = [p.a, p.y, p.b, p.a2][who % 4]
  return (
    path('M-56 60V34C-56 8 -30 0 0 0C30 0 56 8 56 34V60Z', look) +
    rect(-9, -16, 18, 24, '#e9ad82', 8) +
    circle(-25, -38, 5, '#e9ad82') +
    circle(25, -38, 5, '#e9ad82') +
    path(
      'M-26 -34C-30 -80 30 -80 26 -34C24 -16 12 -10 0 -10C-12 -10 -24 -16 -26 -34Z',
      ['#2b2431', '#4a3128', '#6b4128'][who % 3],
    )
  )
}

/** Someone on the way up: the back foot stands on (0, 0), the front one a step higher. */
function walker(p) {
  // Legs and backpack come before the body, which covers where they join. The line of a shoe is 7
  // thick, so y = -3 puts its sole close to 0. The feet differ by 31, which at the scale of 0.92
  // used in stairs makes about 29, close to the 30 of a step; a different step height needs new
  // legs.
  return (
    line('M2 -46L-6 -22L-16 -3', p.d, 11) +
    line('M-16 -3H-7', p.a2, 7) +
    line('M4 -46L26 -50L28 -34', p.d, 11) +
    line('M28 -34H38', p.a2, 7) +
    rect(-24, -88, 18, 32, p.a2, 7) +
    path('M-8 -90Q4 -98 15 -88L13 -44Q2 -38 -7 -44Z', p.y) +
    line('M4 -82L12 -62L30 -68', p.y2, 8) +
    circle(32, -69, 5, '#f3c19a') +
    rect(1, -102, 8, 14, '#e9ad82', 4) +
    circle(7, -111, 14, '#f3c19a') +
    path('M-8 -106C-12 -132 18 -134 22 -116C12 -118 8 -116 5 -112C2 -108 -2 -104 -8 -106Z', p.d)
  )
}
