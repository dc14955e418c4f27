import { isStandIn } from './emptyReply'

/** A reply that says no although its status is 200: nothing at all, or a `result` of 0. */
const isRefusal = (reply: unknown) =>
  !reply || isStandIn(reply) || (typeof reply === 'object' && 'result' in reply && !reply.result)

/** The reply of a change; it fails when the change was refused. */
export async function accepted<T>(request: Promise<T>): Promise<T> {
  const reply = await request
  if (isRefusal(reply)) throw new Error('The platform has refused the change')
  return reply
}
