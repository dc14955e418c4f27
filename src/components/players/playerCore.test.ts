/*
 * Runs the player core on a fake clock and a fake engine whose position and status the tests set
 * by hand. The helper in setUp moves clock and position together and reports to the core as a real
 * player would; the tests then look at the logged events, the counted time and the kept position.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { createPlayerCore, withoutHastyPauses } from './playerCore'
import type { MediaEngine, MediaStatus, PlayerOptions } from './types'

// The core measures played time with Date.now(), which only moves here when a test advances it.
beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

/** A player over an engine that only tells where it is. */
function setUp({
  length = 180,
  kept = 0,
  isWatched = false,
  ...options
}: Partial<PlayerOptions> & Setting = {}) {
  const said: unknown[][] = []
  let at = 0
  let status: MediaStatus = 'pause'
  const engine: MediaEngine = {
    duration: () => length,
    currentTime: () => at,
    seek: seconds => void (at = seconds),
    play: () => said.push(['engine plays']),
    pause: () => undefined,
    getStatus: () => status,
  }
  const core = createPlayerCore({
    options: () => ({ sources: [], ...options }),
    // Time updates and resumes are left out of the log.
    emit: (event, ...payload) =>
      void (event !== 'playerTimeupdate' && event !== 'resume' && said.push([event, ...payload])),
    position: { read: () => kept, write: seconds => void (kept = seconds), forget: () => void (kept = 0) },
    isWatched: () => isWatched,
  })
  core.loaded(engine)
  /** Lets it play, with a report every `step` milliseconds. */
  const play = (seconds: number, step = 250) => {
    status = 'playing'
    core.played()
    core.timeUpdated()
    for (let played = 0; played < seconds * 1000; played += step) {
      // Clock and position move before the report, so each report accounts for the step just
      // played.
      vi.advanceTimersByTime(step)
      at += step / 1000
      core.timeUpdated()
    }
  }
  const pause = () => {
    status = 'pause'
    core.paused()
  }
  const events = (name: string) => said.filter(([event]) => event === name).map(([, value]) => value)
  return { core, play, pause, events, seek: engine.seek, at: () => at, kept: () => kept }
}
interface Setting {
  length?: number
  kept?: number
  isWatched?: boolean
}

it('tells each whole minute once', () => {
  const { core, play, events } = setUp({ length: 1000 })
  play(59)
  expect(events('commit')).toHaveLength(0)
  play(1)
  expect(events('commit')).toHaveLength(1)
  play(59)
  expect(events('commit')).toHaveLength(1)
  // Drops the 59 seconds counted since the first commit, so the next one needs a full 60.
  core.resetLearnTime()
  play(60)
  expect(events('commit')).toHaveLength(2)
})

describe('counts what really plays', () => {
  // Each row has a name, what the player does, and the seconds that must be counted. Reports a
  // second apart count 0, because a gap must be shorter than 1000 ms.
  it.each<[string, (player: ReturnType<typeof setUp>) => void, number]>([
    ['ten seconds', ({ play }) => play(10), 10],
    [
      'a jump of ten minutes',
      ({ play, seek }) => {
        play(4)
        seek(600)
        play(4)
      },
      8,
    ],
    [
      'a stall of five seconds',
      ({ core, play }) => {
        play(4)
        vi.advanceTimersByTime(5000)
        // This gap of 5000 ms is too long to count, but the next one is measured from here.
        core.timeUpdated()
        play(4)
      },
      8,
    ],
    [
      'a pause',
      ({ play, pause }) => {
        play(4)
        pause()
        // Short enough to pass as a normal gap, so it stays out only because pausing stops the
        // clock and playing restarts it.
        vi.advanceTimersByTime(500)
        play(4)
      },
      8,
    ],
    ['reports a second apart', ({ play }) => play(10, 1000), 0],
    [
      'reports before it plays',
      ({ core }) => {
        for (let report = 0; report < 40; report++) {
          vi.advanceTimersByTime(250)
          core.timeUpdated()
        }
      },
      0,
    ],
    [
      'what was played since a commit left',
      ({ core, play }) => {
        play(62)
        // 62 played less 60 sent leaves 2.
        core.resetLearnTime(60)
      },
      2,
    ],
  ])('%s', (_, act, seconds) => {
    const player = setUp({ length: 1000 })
    act(player)
    expect(player.core.progressAPI()!.studyTime).toBe(seconds)
  })
})

// Columns: length, position, whether the pause is near the end, seconds still counted. 177.2 is
// cut to 177, which leaves exactly 3 of 180. With length 0 the pause is not near the end, yet the
// count is reset.
it.each([
  ['early', 180, 170, false, 5],
  ['within three seconds of the end', 180, 177.2, true, 0],
  ['at an unknown length', 0, 0, false, 0],
])('a pause %s', (_, length, position, isNearEnd, counted) => {
  const { core, play, pause, seek, events } = setUp({ length })
  play(5)
  seek(position)
  pause()
  expect(events('pause')).toEqual([isNearEnd])
  expect(core.progressAPI()!.studyTime).toBe(counted)
})

// A kept position goes before the start option, even when it is at the end: 180 of 180 begins at
// 0, not at 40. With length 0 there is no upper limit.
it.each([
  [{ start: '125' }, 125],
  [{ start: 180 }, 0],
  [{ start: 40, kept: 37.8 }, 37],
  [{ start: 40, kept: 180 }, 0],
  [{ start: 40, kept: 37.8, length: 0 }, 37],
])('starts %o at %i', (options, position) => {
  const { at, events, play, kept } = setUp({ ...options, autoplay: true })
  expect(at()).toBe(position)
  expect(events('engine plays')).toHaveLength(1)
  // Asking the engine to play is not enough; the event waits until the engine reports that it
  // plays.
  expect(events('playerPlay')).toHaveLength(0)
  play(1)
  expect(kept()).toBe(0)
})

it('passes one pause on where several follow each other within a second', () => {
  const heard: unknown[] = []
  const emit = withoutHastyPauses((event, ...payload) => void heard.push([event, ...payload]))
  // Times are since the previous pause. The one at 400 ms is dropped and does not restart the
  // second, so the one at 1200 ms passes.
  for (const [after, isNearEnd] of [
    [0, false],
    [400, true],
    [800, true],
  ] as const) {
    vi.advanceTimersByTime(after)
    emit('pause', isNearEnd)
    emit('resume')
  }
  expect(heard).toEqual([['pause', false], ['resume'], ['resume'], ['pause', true], ['resume']])
})

it('gives a sign of life each second to supervised study', () => {
  const { play, events } = setUp({ isWatched: true })
  play(4)
  expect(events('superviseTriggerTimer')).toEqual([1, 2, 3, 4])
})
