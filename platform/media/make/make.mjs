// node platform/media/make/make.mjs [part of a name]: makes the pictures, the lesson and the handbook again.
import { execFileSync, spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { chromium } from '@playwright/test'
import { certificates } from './certificates.mjs'
import { writeSheet } from './groups.mjs'
import { book, printed } from './handbook.mjs'
import { frame, frameRate, seconds, sound } from './lesson.mjs'
import { papers } from './papers.mjs'
import { pictures } from './pictures.mjs'
import { tune } from './tune.mjs'

const media = join(import.meta.dirname, '..')
/**
 * The name must contain the argument, not the reverse: "hand" selects the handbook. Without an
 * argument the empty string matches each name, so everything is made.
 */
const wanted = name => name.includes(process.argv[2] ?? '')
/**
 * Creates the folder but not the file. Patterns such as part-%02d.m2ts work too, since just the
 * folder part is used.
 */
const place = name => {
  mkdirSync(dirname(join(media, name)), { recursive: true })
  return join(media, name)
}
const work = mkdtempSync(join(tmpdir(), 'media-'))
/**
 * Waits for ffmpeg and throws when it fails, which stops the script; -y replaces earlier output.
 */
const ffmpeg = (...options) => execFileSync('ffmpeg', ['-v', 'error', '-y', ...options])
const browser = await chromium.launch({ executablePath: '/usr/bin/chromium' })
/**
 * One page serves the pictures, the lesson and the handbook in turn, so each sets its own content.
 */
const page = await browser.newPage()
/**
 * The DevTools protocol is used because it can deliver WebP.
 */
const camera = await page.context().newCDPSession(page)
/**
 * Captures the viewport, so size it to the drawing first. The image arrives as base64 text.
 */
const shot = async (format, quality) =>
  Buffer.from((await camera.send('Page.captureScreenshot', { format, quality })).data, 'base64')

// Certificates are spread last and win if both lists share a name.
for (const [name, svg] of Object.entries({ ...pictures, ...certificates }).filter(([name]) => wanted(name))) {
  if (name.endsWith('.svg')) {
    writeFileSync(place(name), svg)
    continue
  }
  // Needs a viewBox that starts at 0 0 with whole numbers; without a match, slice is called on
  // null and throws.
  const [width, height] = svg
    .match(/viewBox="0 0 (\d+) (\d+)"/)
    .slice(1)
    .map(Number)
  await page.setViewportSize({ width, height })
  await page.setContent(`<style>body{margin:0}svg{display:block}</style>${svg}`)
  writeFileSync(place(name), await shot('webp', 86))
}

if (wanted('reply')) {
  // Two soft tones: how the demo's assistant answers.
  const tone = (frequency, from) => `0.4*sin(2*PI*${frequency}*t)*exp(-7*(t-${from}))*gte(t\\,${from})`
  const chime = `aevalsrc=${tone(660, 0)}+${tone(880, 0.18)}:d=0.8:s=22050`
  ffmpeg('-f', 'lavfi', '-i', chime, '-ac', '1', '-b:a', '32k', place('audio/reply.mp3'))
}

if (wanted('tune')) {
  // Raw samples carry no header, so the rate given to tune and the one given to ffmpeg must agree.
  writeFileSync(join(work, 'tune'), tune(24000))
  const samples = ['-f', 's16le', '-ar', '24000', '-ac', '1', '-i', join(work, 'tune')]
  ffmpeg(...samples, '-b:a', '40k', place('audio/tune.mp3'))
}

if (wanted('lesson')) {
  // These options are used twice, for the MP3 and as second input of the video; the file they name
  // is written before either.
  const voice = ['-f', 's16le', '-ar', '24000', '-ac', '1', '-i', join(work, 'sound')]
  writeFileSync(join(work, 'sound'), sound(24000))
  // 24 kbit/s: at 32 the three minutes would pass 700 KB.
  ffmpeg(...voice, '-b:a', '24k', place('audio/lesson.mp3'))

  await page.setViewportSize({ width: 480, height: 270 })
  await page.setContent(
    '<style>body{margin:0}svg{display:block;font-family:"Noto Sans CJK SC"}</style><svg xmlns="http://www.w3.org/2000/svg" width="480" height="270"></svg>',
  )
  // spawn, because frames are fed in while ffmpeg runs. A keyframe every 20 frames, with scene
  // detection off, falls every 2 seconds, so the 6 second segments below can be cut without
  // encoding again.
  const encoder = spawn(
    'ffmpeg',
    [
      '-v',
      'error',
      '-y',
      '-f',
      'image2pipe',
      '-c:v',
      'mjpeg',
      '-r',
      `${frameRate}`,
      '-i',
      '-',
      ...voice,
      '-c:v',
      'libx264',
      '-profile:v',
      'baseline',
      '-pix_fmt',
      'yuv420p',
      '-preset',
      'veryslow',
      '-tune',
      'animation',
      '-crf',
      '29',
      '-g',
      `${frameRate * 2}`,
      '-keyint_min',
      `${frameRate * 2}`,
      '-sc_threshold',
      '0',
      '-c:a',
      'aac',
      '-b:a',
      '24k',
      '-movflags',
      '+faststart',
      place('video/lesson.mp4'),
    ],
    { stdio: ['pipe', 'inherit', 'inherit'] },
  )
  // Draws 1800 frames, the last at t = 179.9. Dividing the index avoids the drift of adding 0.1
  // again and again.
  for (let i = 0; i < seconds * frameRate; i++) {
    await page.evaluate(
      drawing => {
        document.querySelector('svg').innerHTML = drawing
      },
      frame(i / frameRate),
    )
    // write returns false once its buffer is full; waiting for drain keeps frames from piling up
    // in memory.
    if (!encoder.stdin.write(await shot('jpeg', 95))) await once(encoder.stdin, 'drain')
  }
  encoder.stdin.end()
  // The steps below read the finished MP4, so ffmpeg must have exited first.
  await once(encoder, 'close')
  // Extra stream options go after the input and so apply to the output: -vn leaves just the sound.
  // At 6 seconds each, 180 seconds give about 30 segments.
  const segments = (list, prefix, ...streams) =>
    ffmpeg(
      '-i',
      place('video/lesson.mp4'),
      ...streams,
      '-c',
      'copy',
      '-f',
      'hls',
      '-hls_time',
      '6',
      '-hls_playlist_type',
      'vod',
      '-hls_segment_filename',
      place(`video/lesson/${prefix}%02d.m2ts`),
      place(`video/lesson/${list}`),
    )
  segments('index.m3u8', 'part-')
  // For slow networks: the definition that members can choose beside the plain one.
  const small = ['-profile:v', 'baseline', '-tune', 'animation', '-crf', '34', '-g', `${frameRate * 2}`]
  // Half of 270 is 135, but this pixel format needs even sides, hence 136.
  ffmpeg(
    '-i',
    place('video/lesson.mp4'),
    '-vf',
    'scale=240:136',
    ...small,
    '-c:a',
    'copy',
    place('video/lesson-small.mp4'),
  )
  ffmpeg(
    '-i',
    place('video/lesson-small.mp4'),
    '-c',
    'copy',
    '-hls_time',
    '30',
    '-hls_playlist_type',
    'vod',
    '-hls_segment_filename',
    place('video/lesson-small/part-%02d.m2ts'),
    place('video/lesson-small/index.m3u8'),
  )
  segments('audio.m3u8', 'audio-', '-vn')
}

// The prefix lets the argument "documents" select the papers as a group.
for (const [name, file] of Object.entries(papers))
  if (wanted(`documents/${name}`)) writeFileSync(place(`documents/${name}.pdf`), file)

if (wanted('groups')) writeSheet(place('documents/groups.xlsx'), mkdtempSync(join(work, 'sheet-')))

if (wanted('handbook')) {
  // Both PDFs below are printed from this content, so nothing may replace it in between.
  await page.setContent(printed())
  await page.pdf({
    path: join(work, 'pages.pdf'),
    preferCSSPageSize: true,
    printBackground: true,
    tagged: true,
    outline: true,
  })
  execFileSync('qpdf', [
    '--object-streams=generate',
    '--recompress-flate',
    '--compression-level=9',
    join(work, 'pages.pdf'),
    place('documents/handbook.pdf'),
  ])
  // What members may read before they subscribe.
  await page.pdf({
    path: place('documents/preview.pdf'),
    preferCSSPageSize: true,
    printBackground: true,
    pageRanges: '1-2',
  })
  // An absolute path, which matters because zip runs inside the book folder.
  const archive = place('documents/handbook.epub')
  // mimetype must stay the first key: the second zip call skips it by position.
  const files = { mimetype: 'application/epub+zip', ...book() }
  for (const [name, content] of Object.entries(files)) {
    mkdirSync(dirname(join(work, 'book', name)), { recursive: true })
    writeFileSync(join(work, 'book', name), content)
  }
  // zip adds to an existing archive, so entries of an earlier run would stay in it.
  rmSync(archive, { force: true })
  // Readers expect the type first and uncompressed.
  execFileSync('zip', ['-qX0', archive, 'mimetype'], { cwd: join(work, 'book') })
  // Appends the remaining files to the archive begun above, now compressed.
  execFileSync('zip', ['-qX9', archive, ...Object.keys(files).slice(1)], { cwd: join(work, 'book') })
}

// An open browser would keep the process from ending.
await browser.close()
rmSync(work, { recursive: true })
