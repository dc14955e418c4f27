import type { Exchange } from './exchange'

export type Answer = (exchange: Exchange) => unknown

interface Route {
  method: string
  /** As its service registered it. */
  path: string
  parts: string[]
  answer: Answer
  /** The service that gives it. */
  owner: string
}

/** Who answers a request, and what its path says. */
export interface FoundRoute {
  answer: Answer
  path: string
  params: Record<string, string>
}

const split = (path: string) => path.split('/').filter(Boolean)

/** Would the route take this path too? */
const takes = ({ parts }: Route, path: string[]) =>
  parts.length === path.length && parts.every((part, i) => part.startsWith(':') || part === path[i])

/** Which service answers which path. A part that begins with a colon takes any text. */
export class Routes {
  private routes: Route[] = []

  /** An answer that an earlier one would always forestall stops the start. */
  add(method: string, path: string, answer: Answer, owner: string) {
    // Request tables may end in "?name=": that tail is the query, not the path.
    const parts = split(path.split('?')[0]!)
    const earlier = this.routeOf(method, parts)
    if (earlier) {
      const taken = `"${earlier.owner}" answers ${method} /${earlier.parts.join('/')}`
      throw new Error(`The platform's service ${taken}, and so "${owner}" cannot answer /${parts.join('/')}`)
    }
    this.routes.push({ method, path, parts, answer, owner })
  }

  /** The paths as their services registered them. */
  get paths(): string[] {
    return this.routes.map(({ path }) => path)
  }

  private routeOf(method: string, path: string[]) {
    return this.routes.find(route => route.method === method && takes(route, path))
  }

  find(method: string, path: string): FoundRoute | undefined {
    const asked = split(path)
    const route = this.routeOf(method, asked)
    if (!route) return undefined
    const params = route.parts.flatMap((part, i) =>
      part.startsWith(':') ? [[part.slice(1), decodeURIComponent(asked[i]!)]] : [],
    )
    return { answer: route.answer, path: route.path, params: Object.fromEntries(params) }
  }
}
