import { isStandIn } from './emptyReply'

const refuse = () => {
  throw new Error('The platform has refused the change')
}

/** The response to a write. Rejects if the service has refused although the status is 200: with false, or a `result` of 0. */
export async function accepted<T>(request: Promise<T>): Promise<T> {
  const reply = await request
  const hasResult = typeof reply === 'object' && reply !== null && 'result' in reply
  return reply === false || (hasResult && !reply.result) ? refuse() : reply
}

/** The same for services that confirm each write: an empty response is a refusal, too. */
export async function confirmed<T>(request: Promise<T>): Promise<T> {
  const reply = await accepted(request)
  return !reply || isStandIn(reply) ? refuse() : reply
}
