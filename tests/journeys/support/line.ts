import type { BrowserContext, Route } from '@playwright/test'

/** What a poor connection does to the requests of a phone. Paths are those of the request tables. */
export function lineOf(context: BrowserContext) {
  const next = (path: string, act: (route: Route) => Promise<void>) => {
    const wanted = path.replace(/^\/+/, '').split(/[?:]/)[0]!
    return context.route(({ pathname }) => pathname.replace(/^\/+/, '').startsWith(wanted), act, { times: 1 })
  }
  return {
    /** The next request gets lost: the platform never hears of it. */
    loseRequest: (path: string) => next(path, route => route.abort()),
    /** The platform does what the next request asks for, and the phone never learns of it. */
    loseAnswer: (path: string) =>
      next(path, async route => {
        await route.fetch()
        await route.abort()
      }),
    /** The platform answers the next request at once, and the phone hears it when the returned function is called. */
    async holdAnswer(path: string) {
      let release = () => {}
      const isReleased = new Promise<void>(resolve => (release = resolve))
      await next(path, async route => {
        const response = await route.fetch()
        await isReleased
        await route.fulfill({ response })
      })
      return release
    },
    /** The next request waits until the returned function lets it go on. */
    async hold(path: string) {
      let release = () => {}
      const isReleased = new Promise<void>(resolve => (release = resolve))
      await next(path, async route => {
        await isReleased
        await route.continue()
      })
      return release
    },
  }
}
