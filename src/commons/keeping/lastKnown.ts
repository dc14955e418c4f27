import { pageArrived } from '../feedback/opening'
import { memberId } from '../member/signedIn'
import { isSame } from '../utils/copyOf'
import { within } from '../utils/calls'
import { readRecords, writeRecord } from './memberRecords'

const name = 'decided'

/** How long a page waits, in milliseconds, where the device knows the last answer, and where it does not. */
const patience = { again: 1000, first: 2000 }

/**
 * What decides where a member is led, or what they may see. It is waited for. Where it takes long or fails, the last
 * answer counts that this member had, and before there was one what `first` gives; `corrected` is told of a late answer
 * that differs, once the page that is being opened is there.
 *
 *     const isClosed = await lastKnown(`community/${companyId}`, asked, () => false, isClosed => isClosed && here.replace(closedPage))
 */
export async function lastKnown<T>(
  place: string,
  asked: Promise<T>,
  first: () => T | Promise<T>,
  corrected: (now: T, before: T) => unknown,
): Promise<T> {
  const owner = memberId()
  const before = readRecords<T>(owner, name)[place]
  const answer = asked.then(
    now => {
      writeRecord(owner, name, place, now)
      return { now }
    },
    failure => console.log(`${place}:`, failure),
  )
  const inTime = await within(answer, before === undefined ? patience.first : patience.again)
  if (inTime) return inTime.now
  const shown = before ?? (await first())
  void answer.then(async late => {
    if (!late) return
    await pageArrived()
    if (!isSame(late.now, shown)) corrected(late.now, shown)
  })
  return shown
}
