/*
 * Plays the phone's video player as a panel over the page. `start` builds a `Player`, and events
 * of its video element and buttons go back as numbered JSON through that player's `say`. One
 * player exists at a time, and the other actions work on it or do nothing without one. Rotation is
 * kept apart from the player and reaches it through the shared `handlers`.
 */
import { handlers } from './handlers'

type Say = (answer: unknown) => void

/** The phone's video player, above the page: numbered events go to whoever started it, until it is released. */
interface Player {
  place: HTMLElement
  video: HTMLVideoElement
  say(code: number, data?: unknown): void
  timer?: ReturnType<typeof setInterval>
}
let player: Player | undefined

const styles = `
  position: fixed; inset: 48px 0 auto; z-index: 99999; height: 56vw; background: #0b0f17; color: #fff; font: 13px sans-serif`
const fullStyles =
  'position: fixed; inset: 0; z-index: 1700; background: #0b0f17; color: #fff; font: 13px sans-serif'

function button(label: string, act: () => void) {
  const element = document.createElement('button')
  element.textContent = element.ariaLabel = label
  element.style.cssText = 'min-width: 44px; height: 44px; color: inherit'
  element.onclick = act
  return element
}

/** The phone lies on its side, and its player fills the screen. */
let isTurned = false
/**
 * The state is kept even without a player, and `start` reads it, so a film begun on a turned phone
 * fills the screen from the outset.
 */
function turn(now: boolean) {
  isTurned = now
  if (player) player.place.style.cssText = now ? fullStyles : styles
}
// Added to the shared table when this module loads, which is how `callHandler` finds them.
// `getOrientation` gives 1 while turned and 3 otherwise.
Object.assign(handlers, {
  rotateView: () => turn(true),
  resetRotateView: () => turn(false),
  getOrientation: () => (isTurned ? 1 : 3),
})

/** Phones play streams; a browser takes the film that lies beside its stream. */
const fileOf = (address: string) =>
  address.startsWith('blob:')
    ? address
    : address.replace(/\/index\.m3u8.*/, '.mp4').replace(/.*file-cloud.*/, '/media/video/lesson.mp4')

/**
 * Writes length and position in whole seconds: 125.8 and 3.2 become `125&3`. The length is NaN
 * until the metadata is there, and is then written as 0.
 */
function tellPosition({ video, say }: Player) {
  say(22, `${Math.floor(video.duration || 0)}&${Math.floor(video.currentTime)}`)
}

function release() {
  clearInterval(player?.timer)
  player?.place.remove()
  player = undefined
}

/**
 * The old player goes first, so two never lie over each other. `text` is JSON whose
 * `options.sources` needs at least one entry; only the first is played.
 */
function start([text]: string[], say: Say) {
  release()
  const { options } = JSON.parse(text!)
  const place = document.createElement('section')
  place.ariaLabel = 'Phone player'
  place.style.cssText = isTurned ? fullStyles : styles
  const video = document.createElement('video')
  video.style.cssText = 'width: 100%; height: calc(100% - 44px)'
  video.playsInline = true
  const own: Player = (player = {
    place,
    video,
    // Only the current player may speak. A video that is taken off the page still fires its pause
    // event, and this check keeps it from reaching the page after a release or a new start.
    say: (code, data) => player === own && say(JSON.stringify({ code, data })),
  })
  // The click does not change the label. The video's own events do, so it also follows a `play` or
  // `pause` that the page asks for.
  const toggle = button('Play', () => (video.paused ? video.play() : video.pause()))
  const clock = document.createElement('span')
  const bar = document.createElement('div')
  bar.style.cssText = 'display: flex; align-items: center; gap: 4px; height: 44px'
  bar.append(
    button('Back', () => own.say(25)),
    toggle,
    clock,
    button('Sound', () => own.say(32)),
    button('Catalogue', () => own.say(38)),
    button('Full screen', () => own.say(23)),
  )
  place.append(video, bar)
  document.body.append(place)

  video.onloadedmetadata = () => {
    tellPosition(own)
    own.say(16)
    own.say(20)
  }
  video.onplaying = () => {
    toggle.textContent = toggle.ariaLabel = 'Pause'
    own.say(18)
  }
  video.onpause = () => {
    toggle.textContent = toggle.ariaLabel = 'Play'
    // The position goes out before event 17, so the page has the latest one when it handles the
    // pause.
    tellPosition(own)
    own.say(17)
  }
  video.onended = () => own.say(19)
  video.ontimeupdate = () => {
    clock.textContent = `${Math.floor(video.currentTime)} s`
    tellPosition(own)
    own.say(21)
  }
  // Set last, when the handlers are in place. An address ending in `/a/index.m3u8?x=1` is played
  // from `/a.mp4`, unless it holds `file-cloud`, which leads to the sample lesson.
  video.src = fileOf(options.sources[0].src)
}

/** Asks whether somebody is there, over the picture. */
function askWhetherHere() {
  // Holds on to the player that was asked about: if another has started before the click, its
  // `say` drops the answer.
  const own = player
  if (!own) return
  const question = document.createElement('p')
  question.textContent = 'Still there?'
  question.style.cssText = 'position: absolute; inset: 0; padding: 24px; background: rgb(0 0 0 / 80%)'
  const answer = (data: string) => () => {
    question.remove()
    own.say(36, data)
  }
  question.append(button('Go on', answer('0')), button('Later', answer('1')))
  own.place.append(question)
}

export const videoPlayer = {
  startup: start,
  play: () => void player?.video.play(),
  pause: () => void player?.video.pause(),
  seekTo: ([seconds]: string[]) => void (player && (player.video.currentTime = Number(seconds))),
  // Hides the panel for 0 and shows it for 1. The film keeps its state, as nothing is paused or
  // removed.
  display: ([isShown]: number[]) => void (player && (player.place.hidden = !isShown)),
  courseTimeTip: askWhetherHere,
  release,
  wifiTip: () => undefined,
  updateCompletedProgress: () => undefined,
  closeCourseCatalog: () => undefined,
}
