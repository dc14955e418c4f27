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

/** Prefetched responses, by path and query. */
const answers = new Map<string, Asked>()
/** Without the usual interceptors: an error has no consequences until the response is used. */
const quiet = createHttp()
const pathOf = ({ url, params }: Pick<HttpRequest, 'url' | 'params'>) => withQuery(url, params)
const asker = () => ownSignIn() || ''

/**
 * Prefetches what a later step is sure to read. That step sends its request as usual and gets this response: so the steps
 * keep their order without waiting for each other's requests.
 */
export function askAhead(url: string, params: object = {}) {
  const path = pathOf({ url, params })
  if (answers.has(path)) return
  const asked = { asker: asker(), answer: quiet.get(path) }
  asked.answer.catch(() => undefined)
  answers.set(path, asked)
  whenFree(() => answers.get(path) === asked && answers.delete(path))
}

/** Prefetched responses are stale after a write or a sign-in. */
export const forgetAhead = () => answers.clear()

let note: ((path: string) => void) | undefined

/**
 * Reports each read until the page has loaded, to learn what to prefetch the next time. Ends with the first write, as a
 * later read has to wait for it.
 */
export function noteReads(read: (path: string) => void) {
  note = read
  whenFree(() => (note = undefined))
}

/** Answers reads from the prefetched responses. If the prefetch has failed, the request is sent again. */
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
