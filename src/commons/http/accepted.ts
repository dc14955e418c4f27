import { isStandIn } from './emptyReply'

const refuse = () => {
  throw new Error('The platform has refused the change')
}

/** The reply of a change; it fails when it says no although its status is 200: false, or a `result` of 0. */
export async function accepted<T>(request: Promise<T>): Promise<T> {
  const reply = await request
  const hasResult = typeof reply === 'object' && reply !== null && 'result' in reply
  return reply === false || (hasResult && !reply.result) ? refuse() : reply
}

/** The same where the service says yes to each change: nothing at all is a refusal, too. */
export async function confirmed<T>(request: Promise<T>): Promise<T> {
  const reply = await accepted(request)
  return !reply || isStandIn(reply) ? refuse() : reply
}
