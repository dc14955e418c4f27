// Which picture shows what.
import { at, circle, palettes, path, people, person, rect, star } from './kit.mjs'
import { motifs } from './motifs.mjs'
import { scene } from './scene.mjs'

/**
 * Size and viewBox get the same numbers, so one unit in the content is one pixel of the picture.
 */
const svg = (width, height, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`
/**
 * The caller puts this into defs and paints with url(#id). The id sky recurs from picture to
 * picture, which works because each one is an SVG document of its own. The turn is in degrees.
 */
const fade = (id, [from, to], turn = 60) =>
  `<linearGradient id="${id}" gradientTransform="rotate(${turn})"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

/** What lies behind a drawing, endless to both sides, in the drawing's own coordinates. */
const behind = [
  p =>
    circle(240, 146, 132, p.glow, 'opacity=".75"') +
    path('M-900 238C-300 222 100 244 240 238S900 226 1500 240V900H-900Z', p.floor, 'opacity=".55"'),
  p =>
    circle(240, 150, 168, p.glow, 'opacity=".38"') +
    circle(240, 150, 118, p.glow, 'opacity=".6"') +
    rect(-900, 240, 2400, 600, p.floor, 0, 'opacity=".55"'),
  p =>
    path('M96 240V158A144 144 0 0 1 384 158V240Z', p.glow, 'opacity=".75"') +
    rect(-900, 240, 2400, 600, p.floor, 0, 'opacity=".55"'),
  p =>
    path(
      'M74 176C50 90 150 20 246 30S440 80 420 170S340 270 240 262S96 250 74 176Z',
      p.glow,
      'opacity=".75"',
    ) + path('M-900 244C-200 236 120 226 240 234S700 250 1500 232V900H-900Z', p.floor, 'opacity=".55"'),
]
/**
 * Layers go from back to front: sky, backdrop, motif. The backdrop follows the position in the
 * list, so entries 0, 4 and 8 share the first of the four. A colour or motif name that doesn't
 * exist throws while the module loads.
 */
const cover = ([motif, colour], i) => {
  const p = palettes[colour]
  return svg(
    480,
    300,
    `<defs>${fade('sky', p.sky)}</defs>${rect(0, 0, 480, 300, 'url(#sky)')}${behind[i % 4](p)}${motifs[motif](p)}`,
  )
}

/**
 * The key becomes the start of the file name and the position its number: the third course entry,
 * talk in teal, is covers/course-03.webp on the third backdrop. An entry put in the middle renames
 * all that follow and changes their backdrops, so new ones belong at the end of a list.
 */
const covers = {
  course: [
    ['safety', 'blue'],
    ['data', 'violet'],
    ['talk', 'teal'],
    ['badge', 'coral'],
    ['summit', 'navy'],
    ['shop', 'green'],
    ['design', 'rose'],
    ['kitchen', 'amber'],
    ['quality', 'teal'],
    ['storage', 'blue'],
    ['service', 'coral'],
    ['board', 'violet'],
    ['clock', 'green'],
    ['finance', 'amber'],
    ['security', 'navy'],
    ['robot', 'blue'],
    ['presenter', 'coral'],
    ['meeting', 'amber'],
    ['notebook', 'teal'],
    ['puzzle', 'rose'],
    ['board', 'green'],
    ['kitchen', 'violet'],
    ['data', 'amber'],
    ['clipboard', 'blue'],
    ['road', 'coral'],
    ['finance', 'violet'],
    ['service', 'teal'],
    ['megaphone', 'rose'],
    ['wind', 'navy'],
    ['security', 'coral'],
    ['stairs', 'amber'],
    ['storage', 'violet'],
    ['quality', 'coral'],
    ['stopwatch', 'teal'],
    ['compass', 'amber'],
    ['factory', 'green'],
    ['robot', 'rose'],
    ['phone', 'navy'],
    ['safety', 'amber'],
    ['storage', 'green'],
    ['growth', 'blue'],
    ['headphones', 'teal'],
    ['design', 'blue'],
    ['exam', 'amber'],
    ['rocket', 'violet'],
    ['rating', 'green'],
    ['tower', 'amber'],
    ['gift', 'teal'],
    ['team', 'coral'],
    ['trophy', 'blue'],
    ['summit', 'rose'],
    ['camp', 'amber'],
    ['talk', 'navy'],
    ['mic', 'blue'],
    ['wind', 'teal'],
    ['lamp', 'violet'],
    ['notebook', 'rose'],
    ['tower', 'coral'],
    ['badge', 'navy'],
    ['growth', 'teal'],
  ],
  subject: [
    ['growth', 'green'],
    ['stairs', 'violet'],
    ['road', 'teal'],
    ['compass', 'navy'],
    ['factory', 'coral'],
    ['puzzle', 'blue'],
    ['trophy', 'amber'],
    ['headphones', 'coral'],
    ['factory', 'blue'],
    ['team', 'green'],
    ['rocket', 'rose'],
    ['data', 'navy'],
    ['service', 'violet'],
    ['quality', 'amber'],
    ['safety', 'teal'],
    ['finance', 'rose'],
    ['design', 'green'],
    ['talk', 'blue'],
    ['board', 'coral'],
    ['storage', 'navy'],
    ['classroom', 'violet'],
    ['presenter', 'green'],
    ['robot', 'amber'],
    ['camp', 'blue'],
  ],
  exam: [
    ['exam', 'blue'],
    ['stopwatch', 'coral'],
    ['trophy', 'violet'],
  ],
  live: [
    ['presenter', 'violet'],
    ['mic', 'rose'],
    ['phone', 'teal'],
  ],
  class: [
    ['classroom', 'teal'],
    ['meeting', 'blue'],
    ['camp', 'green'],
  ],
  news: [
    ['tower', 'blue'],
    ['medal', 'rose'],
    ['team', 'teal'],
    ['rocket', 'navy'],
    ['wind', 'green'],
    ['megaphone', 'coral'],
  ],
  article: [
    ['notebook', 'amber'],
    ['lamp', 'navy'],
    ['headphones', 'violet'],
  ],
  survey: [
    ['clipboard', 'teal'],
    ['rating', 'blue'],
  ],
}

/**
 * Title, note, motif and colour. The first ten are paired by position with the English texts,
 * which take their motif and colour from here, so both lists have to be reordered together. The
 * last seven have no English version.
 */
const adverts = [
  ['安全生产月', '每一步，都有准备', 'safety', 'blue'],
  ['数据会说话', '零基础分析训练营', 'data', 'violet'],
  ['新人启航季', '三十天，从陌生到自信', 'badge', 'coral'],
  ['登上下一座山', '领导力进阶计划', 'summit', 'navy'],
  ['直播课堂', '每周一课，不见不散', 'presenter', 'teal'],
  ['学有所得', '积分换好礼', 'gift', 'rose'],
  ['智造未来', '走进自动化产线', 'robot', 'green'],
  ['好服务有温度', '客户沟通实战课', 'service', 'amber'],
  ['技能大比武', '报名开启，等你来战', 'trophy', 'violet'],
  ['读书的夜晚', '柏岭共读计划', 'lamp', 'navy'],
  ['听见你的声音', '两分钟员工问卷', 'clipboard', 'teal'],
  ['一起向前', '认识身边的同事', 'team', 'blue'],
  ['微课大赛', '用三分钟讲清楚一件事', 'trophy', 'coral'],
  ['金点子', '把好主意变成好办法', 'lamp', 'amber'],
  ['我的班组', '记录动人的一刻', 'phone', 'green'],
  ['小发明擂台', '让手里的活儿更顺', 'robot', 'rose'],
  ['一页纸海报', '讲清一条安全规定', 'megaphone', 'teal'],
]
/** The same in English, for members who read the home in another language. */
const englishAdverts = [
  ['Safety month', 'Every step, prepared'],
  ['Data speaks', 'Analytics from scratch'],
  ['First steps', 'Thirty days to feel at home'],
  ['The next peak', 'Leadership programme'],
  ['Live classes', 'A new one each week'],
  ['Well earned', 'Points become presents'],
  ['Smart factory', 'Meet the automated line'],
  ['Warm service', 'Talking with customers'],
  ['Skills contest', 'Sign up and show yours'],
  ['Reading nights', 'The Bailing book club'],
].map((texts, i) => [...texts, ...adverts[i].slice(2)])
/**
 * Any lowercase Latin letter marks a title as English. Chinese characters are as wide as the font
 * size, so with the letter spacing of 1 six at 43 take 264 pixels and five at 52 take 265: both
 * fill the same room beside the drawing.
 */
const titleSize = title => (/[a-z]/.test(title) ? 38 : title.length > 5 ? 43 : 52)
/**
 * The drawing is moved right to leave room for the text, while its backdrop runs far enough to the
 * left to lie under the words as well. Title and note go into the markup as they are, so a
 * character with a meaning in XML must already be escaped in the lists. The font has to be
 * installed where the picture is rendered, or another takes its place.
 */
function advert([title, note, motif, colour], i) {
  const p = palettes[colour]
  // Navy is the one colour with white text; the others use the d shade of their own palette.
  const ink = colour === 'navy' ? '#fff' : p.d
  return svg(
    750,
    360,
    `<defs>${fade('sky', p.sky, 25)}</defs>${rect(0, 0, 750, 360, 'url(#sky)')}${at(258, 32, behind[i % 4](p) + motifs[motif](p), 1.07)}` +
      `<g font-family="Noto Sans CJK SC" fill="${ink}"><text x="48" y="150" font-size="${titleSize(title)}" font-weight="700" letter-spacing="1">${title}</text><text x="50" y="196" font-size="23" opacity=".78">${note}</text></g>${rect(50, 222, 52, 7, p.y, 3.5)}`,
  )
}

/**
 * A person's face and shoulders on a round glow, with a background that depends on the person's
 * colour.
 */
const portrait = ({ look, colour }) => {
  // The background is never the palette of the person's own colour. Blue and amber, coral and
  // teal, violet and green swap places; rose goes to blue and navy to teal. A new colour needs an
  // entry here, or p is undefined and reading its sky throws.
  const p =
    palettes[
      colour === 'navy'
        ? 'teal'
        : {
            blue: 'amber',
            coral: 'teal',
            teal: 'coral',
            violet: 'green',
            green: 'violet',
            amber: 'blue',
            rose: 'blue',
          }[colour]
    ]
  return svg(
    160,
    160,
    `<defs>${fade('sky', [p.sky[0], p.b])}</defs>${rect(0, 0, 160, 160, 'url(#sky)')}${circle(80, 74, 62, p.glow, 'opacity=".45"')}${at(80, 72, person(look), 1.2)}`,
  )
}

/**
 * Drawn around its own origin, about 62 to each side, from 76 above to 70 below, so that at can
 * place and scale it. Here half colours the left sail, main the right one and sea the hull under
 * them. Logo, login and start picture share it, so a change shows in all three.
 */
const sail = (main, half, sea) =>
  path('M-4 -62V26H-54C-34 4 -14 -26 -4 -62Z', half) +
  path('M6 -76C44 -44 56 -8 54 26H6Z', main) +
  path('M-62 38H64C54 62 34 70 2 70S-50 62 -62 38Z', sea)
/**
 * The corners outside the rounded square stay transparent.
 */
const logo = svg(
  200,
  200,
  `<defs>${fade('sky', ['#4b92f7', '#2a5cc0'], 70)}</defs>${rect(0, 0, 200, 200, 'url(#sky)', 46)}${at(100, 102, sail('#fff', '#bcd6ff', '#ffc45e'))}`,
)

/**
 * A wave across the width, filled down to h. For y 300 and sway 40 it starts at 300, rises towards
 * 260, dips towards 340, and ends at 308; a negative sway swaps crest and dip. The default h of
 * 1400 lies below the edge of both pictures that use it, so no gap shows at the bottom.
 */
const hill = (y, sway, fill, opacity, w = 750, h = 1400) =>
  path(
    `M0 ${y}C${w * 0.2} ${y - sway} ${w * 0.35} ${y + sway} ${w * 0.55} ${y}S${w * 0.85} ${y - sway * 0.7} ${w} ${y + sway * 0.2}V${h}H0Z`,
    fill,
    `opacity="${opacity}"`,
  )
/**
 * The hills go from far to near, each over the last. The boat comes between the second and the
 * third, so that the third washes over the bottom of its hull. The last hill is solid white and
 * lets the picture end in plain white.
 */
const login = svg(
  750,
  500,
  `<defs>${fade('sky', ['#e9f2ff', '#c3dafc'], 70)}</defs>${rect(0, 0, 750, 500, 'url(#sky)')}${circle(560, 150, 120, '#fff', 'opacity=".35"')}${circle(560, 150, 74, '#fff', 'opacity=".65"')}` +
    hill(300, 40, '#a9c9f9', 0.55) +
    hill(350, -34, '#86b0f4', 0.5) +
    at(520, 318, sail('#fff', '#dbe9ff', '#4b82e6'), 0.8) +
    hill(378, 26, '#6d9df0', 0.45) +
    hill(430, -24, '#fff', 0.55) +
    hill(462, 16, '#fff', 1),
)
/**
 * The hull reaches 70 below the boat's origin, so at a scale of 2.3 it ends at 480 + 161 = 641,
 * right on the first hill's line at 640. Moving or scaling the boat means moving that hill too.
 * The words stand well below the last hill's line at 750, centred on 375.
 */
const start = svg(
  750,
  1334,
  `<defs>${fade('sky', ['#3f86f5', '#1f3f94'], 80)}</defs>${rect(0, 0, 750, 1334, 'url(#sky)')}` +
    circle(375, 470, 300, '#fff', 'opacity=".06"') +
    circle(375, 470, 210, '#fff', 'opacity=".08"') +
    [
      [120, 200, 7],
      [630, 160, 9],
      [560, 300, 5],
      [210, 330, 5],
      [90, 560, 6],
      [670, 600, 6],
      [330, 130, 5],
    ]
      .map(([x, y, r]) => star(x, y, r, '#cfe0ff'))
      .join('') +
    at(375, 480, sail('#fff', '#bcd6ff', '#ffc45e'), 2.3) +
    hill(640, 26, '#7fb0ff', 0.35) +
    hill(690, -26, '#5b93f5', 0.5) +
    hill(750, 20, '#2a55b8', 0.7) +
    `<g font-family="Noto Sans CJK SC" fill="#fff" text-anchor="middle"><text x="375" y="960" font-size="64" font-weight="700" letter-spacing="8">柏岭网络学院</text><text x="375" y="1024" font-size="28" opacity=".8" letter-spacing="4">学以致远</text></g>`,
)

/**
 * Counts from one: index 0 gives 01 and index 9 gives 10.
 */
const two = i => String(i + 1).padStart(2, '0')
/**
 * File path to SVG text, all drawn once on import. The values are SVG under the .webp names too,
 * so the ending only tells what the file is to become. The numbers after the two scorm entries
 * choose their backdrops.
 */
export const pictures = {
  ...Object.fromEntries(adverts.map((entry, i) => [`adverts/${two(i)}.webp`, advert(entry, i)])),
  ...Object.fromEntries(englishAdverts.map((entry, i) => [`adverts/en-${two(i)}.webp`, advert(entry, i)])),
  ...Object.fromEntries(
    Object.entries(covers).flatMap(([kind, list]) =>
      list.map((entry, i) => [`covers/${kind}-${two(i)}.webp`, cover(entry, i)]),
    ),
  ),
  ...Object.fromEntries(people.map((one, i) => [`people/${two(i)}.webp`, portrait(one)])),
  'picture-1500x1000.webp': svg(1500, 1000, scene),
  'scorm/hazards.svg': cover(['quality', 'teal'], 0),
  'scorm/quiz.svg': cover(['trophy', 'violet'], 1),
  'brand/logo.svg': logo,
  'brand/login.webp': login,
  'brand/start.webp': start,
}
