import type { Path } from '../../src/api/service'

interface Planned {
  method: string
  path: string
  reply: unknown
}

interface Plan {
  <Reply>(path: Path<Reply>, reply: NoInfer<Reply>): void
  <Reply>(path: Path<any, Reply>, reply: NoInfer<Reply>, method: 'POST' | 'PUT' | 'DELETE'): void
}

/** Replies that tests want in place of the platform's own, once each. */
export class PlannedAnswers {
  private answers: Planned[] = []

  plan: Plan = (path: string, reply: unknown, method: string = 'GET') =>
    void this.answers.push({ method, path: path.replace(/^\/+/, ''), reply })

  /** `paths` are the names of one route: as it is registered, and as it was asked for. */
  take = (method: string, ...paths: string[]) => {
    const names = paths.map(path => path.replace(/^\/+/, ''))
    const next = this.answers.findIndex(answer => answer.method === method && names.includes(answer.path))
    return next < 0 ? undefined : this.answers.splice(next, 1)[0]
  }
}
