import { pageArrived } from '../feedback/opening'
import { memberId } from '../member/signedIn'
import { isSame } from '../utils/copyOf'
import { within } from '../utils/calls'
import { readRecords, writeRecord } from './memberRecords'

const name = 'decided'

/**
 * What decides where a member is led, or what they may see. It is waited for. Where the device knows the last answer that this
 * member had, that one counts after a second, or after a failure; `corrected` is told of a late answer that differs,
 * once the page that is being opened is there.
 *
 *     const isClosed = await lastKnown(`community/${companyId}`, asked, isClosed => isClosed && here.replace(closedPage))
 */
export async function lastKnown<T>(
  place: string,
  asked: Promise<T>,
  corrected: (now: T, before: T) => unknown,
): Promise<T> {
  const owner = memberId()
  const before = readRecords<T>(owner, name)[place]
  const answer = asked.then(now => {
    writeRecord(owner, name, place, now)
    return { now }
  })
  if (before === undefined) return (await answer).now
  const settled = answer.catch(() => ({ now: before }))
  const inTime = await within(settled)
  if (!inTime)
    void settled.then(async ({ now }) => {
      await pageArrived()
      if (!isSame(now, before)) corrected(now, before)
    })
  return inTime ? inTime.now : before
}
