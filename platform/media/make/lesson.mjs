// The sample lesson: six chapters of half a minute, drawn frame by frame, over soft synthesized tones.
import { at, circle, palettes, people, person, rect } from './kit.mjs'
import { motifs } from './motifs.mjs'

/**
 * Drawings change at this rate, so an effect needs at least 0.1 s to be seen; a blink of 0.2 s
 * lasts two frames.
 */
export const frameRate = 10
/**
 * Must equal six chapters of 30 seconds. At t = 180 frame would look for a seventh chapter and
 * throw.
 */
export const seconds = 180
/**
 * The opening and three steps fill a chapter exactly: 3 + 3 * 9 = 30. Change one of these values
 * and the others must follow.
 */
const chapterSeconds = 30
const openingSeconds = 3
const stepSeconds = 9

/**
 * Each row holds a title, a palette name and three pairs of a key in motifs and a caption. The
 * dots, the progress marks and the chapter numerals in frame count on six rows of three steps.
 */
const chapters = [
  [
    '开始之前',
    'blue',
    ['clock', '提前十分钟到岗'],
    ['board', '看清今天的任务'],
    ['talk', '有疑问，先问清楚'],
  ],
  [
    '穿戴防护',
    'green',
    ['safety', '安全帽，系好下颌带'],
    ['clipboard', '对照清单查一遍'],
    ['badge', '工牌随身，访客登记'],
  ],
  [
    '识别危险',
    'coral',
    ['quality', '转动的部位，离远一点'],
    ['storage', '叉车通道，不停留'],
    ['factory', '记住出口和集合点'],
  ],
  [
    '规范操作',
    'violet',
    ['robot', '先停机，再清理'],
    ['exam', '按步骤做，逐项打勾'],
    ['security', '挂牌上锁，专人保管'],
  ],
  [
    '应急处理',
    'navy',
    ['megaphone', '大声提醒，马上报告'],
    ['phone', '说清地点、情况、人数'],
    ['team', '听从指挥，互相照应'],
  ],
  [
    '回顾总结',
    'teal',
    ['data', '记录隐患，让数据说话'],
    ['medal', '分享好做法，人人受益'],
    ['growth', '把安全变成习惯'],
  ],
]

/**
 * Clamps to 0..1, then starts fast and slows down: halfway, 0.5 gives 0.875.
 */
const ease = x => 1 - (1 - Math.min(1, Math.max(0, x))) ** 3
const clock = t =>
  `${String(Math.floor(t / 60)).padStart(2, '0')}:${String(Math.floor(t % 60)).padStart(2, '0')}`
const text = (x, y, size, fill, content, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" ${more}>${content}</text>`

/**
 * The mouth changes five times a second, so a shape holds for two frames. The speaker must be
 * someone without a beard, because person ignores smile for bearded faces.
 */
function speaker(t, talking) {
  const mouth = ['M-7 14Q0 19 7 14', 'M-6 13Q0 24 6 13Z', 'M-5 14Q0 20 5 14Z'][
    talking ? Math.floor(t * 5) % 3 : 0
  ]
  return at(90, 156, person({ ...people[3].look, smile: mouth, blink: t % 3.4 < 0.2 }), 0.98)
}

/**
 * Depends on t alone, so frames can be drawn in any order. At t = 45 this is chapter index 1, 15
 * seconds in, step 1, shown for 3 seconds, with the board at rest and the curtain gone.
 */
export function frame(t) {
  const number = Math.floor(t / chapterSeconds)
  const [title, colour, ...steps] = chapters[number]
  const p = palettes[colour]
  // The navy sky is nearly as dark as its d tone, so text there needs white.
  const ink = colour === 'navy' ? '#fff' : p.d
  const since = t - number * chapterSeconds
  // During the opening the quotient is negative and floors to -1; the clamp keeps the first step
  // behind the curtain.
  const step = Math.max(0, Math.floor((since - openingSeconds) / stepSeconds))
  const [motif, caption] = steps[step]
  const shown = since - openingSeconds - step * stepSeconds
  // Stays 1 until 2.4 s and reaches 0 at 3 s. At 2.7 s it is 0.125, and the curtain has risen by
  // 236 of its 270 units.
  const opening = 1 - ease((since - openingSeconds + 0.6) / 0.6)
  // Starts at 320, which puts the board's left edge at 500, outside the 480 wide frame; it settles
  // within 0.7 s.
  const slide = (1 - ease(shown / 0.7)) * 320

  return (
    rect(0, 0, 480, 270, p.sky[1]) +
    circle(90, 170, 96, p.glow, 'opacity=".5"') +
    rect(0, 236, 480, 34, p.floor) +
    speaker(t, shown > 0.4 && shown < 5) +
    text(20, 32, 17, ink, `${number + 1}　${title}`, 'font-weight="700"') +
    at(
      slide,
      0,
      rect(180, 46, 284, 160, p.glow, 12) +
        `<clipPath id="board"><rect x="180" y="46" width="284" height="160" rx="12"/></clipPath><g clip-path="url(#board)">${at(194, 46, motifs[motif](p), 0.535)}</g>`,
    ) +
    (shown > 0.7 ? text(322, 231, 18, ink, caption, 'font-weight="700" text-anchor="middle"') : '') +
    [0, 1, 2].map(i => circle(308 + i * 14, 248, 3.5, i === step ? p.y : '#fff')).join('') +
    (opening > 0
      ? `<clipPath id="curtain"><rect width="480" height="270"/></clipPath>` +
        at(
          0,
          -270 * (1 - opening),
          '<g clip-path="url(#curtain)">' +
            rect(0, 0, 480, 270, p.a2) +
            circle(400, 60, 120, p.a, 'opacity=".5"') +
            circle(70, 250, 90, p.a, 'opacity=".5"') +
            text(
              240,
              112,
              18,
              '#fff',
              `第${'一二三四五六'[number]}章`,
              'text-anchor="middle" opacity=".85"',
            ) +
            text(240, 158, 40, '#fff', title, 'text-anchor="middle" font-weight="700"') +
            rect(220, 178, 40, 5, p.y, 2.5) +
            '</g>',
        )
      : '') +
    rect(392, 14, 74, 24, '#10193a', 12) +
    text(429, 31.5, 15, '#fff', clock(t), 'text-anchor="middle" font-weight="700"') +
    rect(0, 264, 480, 6, '#10193a') +
    rect(0, 264, (t / seconds) * 480, 6, p.y) +
    chapters.map((_, i) => (i ? rect(i * 80 - 1, 264, 2, 6, '#fff') : '')).join('')
  )
}

/** The sound as 16-bit samples: slow chords, a plucked note now and then, a chime where a chapter begins. */
export function sound(sampleRate) {
  const samples = new Float32Array(sampleRate * seconds)
  // Adds to what is there, so overlapping notes mix.
  const note = (start, length, pitch, volume, attack, overtone = 0.2) => {
    // Pitches are MIDI numbers: 69 is 440 Hz, and 12 more doubles it.
    const frequency = 440 * 2 ** ((pitch - 69) / 12)
    const first = Math.floor(start * sampleRate)
    const last = Math.min(samples.length, first + length * sampleRate)
    for (let i = first; i < last; i++) {
      const t = (i - first) / sampleRate
      // A slow attack selects a swell that is zero at both ends. Otherwise the note rises within
      // attack seconds, decays, and fades over its last eighth of a second so that it does not
      // click.
      const level =
        attack > 0.1
          ? Math.sin((Math.PI * t) / length) ** 1.2
          : Math.min(1, t / attack) * Math.exp(-3.5 * t) * Math.min(1, (length - t) * 8)
      samples[i] +=
        volume *
        level *
        (Math.sin(2 * Math.PI * frequency * t) + overtone * Math.sin(4 * Math.PI * frequency * t))
    }
  }
  const chords = [
    [48, 55, 64, 71],
    [45, 52, 60, 67],
    [41, 53, 60, 64],
    [43, 50, 59, 64],
  ]
  const scale = [72, 74, 76, 79, 81, 84]
  // Chords last 7.6 s and start 0.8 s early, so they blend into each other. The first cannot start
  // before 0.
  for (let bar = 0; bar * 6 < seconds; bar++)
    for (const pitch of chords[bar % 4]) note(bar * 6 - (bar ? 0.8 : 0), 7.6, pitch, 0.085, 1)
  // The last pluck falls at 177.75 s, and its echo ends before 180.
  for (let beat = 0, at = 3; beat * 0.75 < seconds - 2; beat++) {
    // A fixed walk without chance, so each run gives the same tune. Adding 6 keeps the remainder
    // from going negative: from 0, a step of -2 leads to 4.
    at = (at + [1, 2, -1, 3, -2, 1, -1][(beat * 5 + Math.floor(beat / 7)) % 7] + 6) % 6
    if (beat % 8 !== 3 && beat % 8 !== 7)
      for (const [echo, volume] of [
        [0, 0.16],
        [0.375, 0.05],
      ])
        note(beat * 0.75 + echo, 1.6, scale[at], volume, 0.012)
  }
  for (let chapter = 0; chapter < chapters.length; chapter++)
    [84, 88, 91].forEach((pitch, i) =>
      note(chapter * chapterSeconds + 0.2 + i * 0.18, 2.5, pitch, 0.18, 0.008, 0.35),
    )
  // tanh bends loud sums below 1, so samples stay within 30000 and fit 16 bits; the last three
  // seconds fade out.
  return Int16Array.from(
    samples,
    (value, i) => Math.tanh(value) * 30000 * Math.min(1, (samples.length - i) / sampleRate / 3),
  )
}
