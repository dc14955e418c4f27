import type { Page } from '@playwright/test'

/** Where a medium stands, and what moves it on while it plays. */
interface Place {
  seconds: number
  timer?: ReturnType<typeof setInterval>
}

/**
 * Videos and sound follow the page's clock from now on, as if each second were played to the full: hours pass at once,
 * and a busy machine leaves nothing out. To be called before the client opens. Real media play in `players.test.ts`.
 */
export async function playByClock(page: Page) {
  await page.clock.install()
  await page.addInitScript(() => {
    const everyMs = 250
    const media = HTMLMediaElement.prototype
    const places = new WeakMap<HTMLMediaElement, Place>()
    const say = (element: HTMLMediaElement, ...events: string[]) =>
      queueMicrotask(() => events.forEach(event => element.dispatchEvent(new Event(event))))

    function placeOf(element: HTMLMediaElement) {
      const known = places.get(element)
      if (known) return known
      const place: Place = { seconds: 0 }
      places.set(element, place)
      element.addEventListener('emptied', () => {
        stop(element)
        place.seconds = 0
      })
      return place
    }
    function stop(element: HTMLMediaElement) {
      const place = placeOf(element)
      clearInterval(place.timer)
      place.timer = undefined
    }
    function goOn(element: HTMLMediaElement) {
      const place = placeOf(element)
      if (!element.isConnected) return element.pause()
      // Its length comes with the file: until then nothing plays.
      if (!element.readyState || !element.duration) return undefined
      place.seconds = Math.min(element.duration, place.seconds + (everyMs / 1000) * element.playbackRate)
      if (place.seconds < element.duration) return say(element, 'timeupdate')
      stop(element)
      say(element, 'timeupdate', 'pause', 'ended')
    }

    Object.defineProperties(media, {
      paused: {
        get(this: HTMLMediaElement) {
          return !placeOf(this).timer
        },
      },
      currentTime: {
        get(this: HTMLMediaElement) {
          return placeOf(this).seconds
        },
        set(this: HTMLMediaElement, seconds: number) {
          placeOf(this).seconds = Math.min(seconds, this.duration || Infinity)
          say(this, 'seeking', 'timeupdate', 'seeked')
        },
      },
      played: {
        get(this: HTMLMediaElement) {
          return { length: placeOf(this).seconds ? 1 : 0 }
        },
      },
      ended: {
        get(this: HTMLMediaElement) {
          return placeOf(this).seconds >= this.duration
        },
      },
    })
    media.play = async function () {
      const place = placeOf(this)
      if (place.timer) return
      if (this.ended) place.seconds = 0
      place.timer = setInterval(() => goOn(this), everyMs)
      say(this, 'play', 'playing')
    }
    media.pause = function () {
      if (!placeOf(this).timer) return
      stop(this)
      say(this, 'timeupdate', 'pause')
    }
  })
}
