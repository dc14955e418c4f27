import type { Exchange } from './exchange'

export type Answer = (exchange: Exchange) => unknown

interface Route {
  method: string
  parts: string[]
  answer: Answer
}

const split = (path: string) => path.split('/').filter(Boolean)

/** Which service answers which path. A part that begins with a colon takes any text. */
export class Routes {
  private routes: Route[] = []

  add(method: string, path: string, answer: Answer) {
    // Request tables may end in "?name=": that tail is the query, not the path.
    this.routes.push({ method, parts: split(path.split('?')[0]!), answer })
  }

  find(method: string, path: string): { answer: Answer; params: Record<string, string> } | undefined {
    const asked = split(path)
    for (const { method: served, parts, answer } of this.routes) {
      if (served !== method || parts.length !== asked.length) continue
      if (!parts.every((part, i) => part.startsWith(':') || part === asked[i])) continue
      const params = Object.fromEntries(
        parts.flatMap((part, i) =>
          part.startsWith(':') ? [[part.slice(1), decodeURIComponent(asked[i]!)]] : [],
        ),
      )
      return { answer, params }
    }
    return undefined
  }
}
