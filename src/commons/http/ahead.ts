import { createHttp, type HttpClient } from './client'
import { isRead, keyOf } from './deduplicate'
import type { HttpResponse } from './response'
import { whenFree } from './whenFree'

/** Answers that wait for their turn, by their request. */
const answers = new Map<string, Promise<HttpResponse>>()
/** Nothing follows from an answer before its turn, not even from a refusal. */
const quiet = createHttp()

/**
 * Asks for what a later step is sure to read. That step asks as ever when its turn comes, and finds the answer here:
 * steps keep their order, but do not wait for the line one after the other.
 */
export function askAhead(url: string, params: object = {}) {
  const key = keyOf({ url, params })!
  if (answers.has(key)) return
  const answer = quiet.get(url, { params })
  answer.catch(() => undefined)
  answers.set(key, answer)
  whenFree(() => answers.get(key) === answer && answers.delete(key))
}

/** After a write or a change of member the server may answer otherwise. */
export const forgetAhead = () => answers.clear()

/** Gives each read the answer that was asked for ahead. One that failed is asked for again. */
export function takeAhead(client: HttpClient) {
  client.interceptors.push((request, next) => {
    if (!isRead(request)) forgetAhead()
    const answer = isRead(request) && answers.get(keyOf(request)!)
    return answer ? answer.catch(() => next(request)) : next(request)
  })
}
