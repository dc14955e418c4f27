import { ownSignIn } from '../member/signedIn'
import { createHttp, type HttpClient, type HttpRequest } from './client'
import { isRead } from './deduplicate'
import { withQuery } from './exchange'
import type { HttpResponse } from './response'
import { whenFree } from './whenFree'

interface Asked {
  asker: string
  answer: Promise<HttpResponse>
}

/** Answers that wait for their turn, by their path and query. */
const answers = new Map<string, Asked>()
/** Nothing follows from an answer before its turn, not even from a refusal. */
const quiet = createHttp()
const pathOf = ({ url, params }: Pick<HttpRequest, 'url' | 'params'>) => withQuery(url, params)
const asker = () => ownSignIn() || ''

/**
 * Asks for what a later step is sure to read. That step asks as ever when its turn comes, and finds the answer here:
 * steps keep their order, but do not wait for the line one after the other.
 */
export function askAhead(url: string, params: object = {}) {
  const path = pathOf({ url, params })
  if (answers.has(path)) return
  const asked = { asker: asker(), answer: quiet.get(path) }
  asked.answer.catch(() => undefined)
  answers.set(path, asked)
  whenFree(() => answers.get(path) === asked && answers.delete(path))
}

/** After a write or a change of member the server may answer otherwise. */
export const forgetAhead = () => answers.clear()

let note: ((path: string) => void) | undefined

/** Tells each read in its turn, until the line is free. After a write it would be asked too early. */
export function noteReads(read: (path: string) => void) {
  note = read
  whenFree(() => (note = undefined))
}

/** Gives each read the answer that was asked for ahead. One that failed is asked for again. */
export function takeAhead(client: HttpClient) {
  client.interceptors.push((request, next) => {
    if (!isRead(request)) {
      note = undefined
      forgetAhead()
      return next(request)
    }
    const path = pathOf(request)
    note?.(path)
    const asked = answers.get(path)
    return asked?.asker === asker() ? asked.answer.catch(() => next(request)) : next(request)
  })
}
