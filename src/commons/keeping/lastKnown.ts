import { pageArrived } from '../feedback/opening'
import { memberId } from '../member/signedIn'
import { isSame } from '../utils/copyOf'
import { within } from '../utils/calls'
import { readRecords, writeRecord } from './memberRecords'

const name = 'decided'

/** How many milliseconds a page waits for the answer: `again` if there is a cached one, else `first`. */
const patience = { again: 1000, first: 2000 }

/**
 * For an answer that decides which page a member gets, or what they may see. Waits for it, but not for long: after a
 * timeout or an error the member's cached answer is used, or `first()` if there is none. If a late answer differs,
 * `corrected` is called as soon as the page has opened.
 *
 *     const isClosed = await lastKnown(`community/${companyId}`, asked, () => false, isClosed => isClosed && here.replace(closedPage))
 */
export async function lastKnown<T>(
  storageKey: string,
  asked: Promise<T>,
  first: () => T | Promise<T>,
  corrected: (now: T, before: T) => unknown,
): Promise<T> {
  const owner = memberId()
  const before = readRecords<T>(owner, name)[storageKey]
  const answer = asked.then(
    now => {
      writeRecord(owner, name, storageKey, now)
      return { now }
    },
    failure => console.log(`${storageKey}:`, failure),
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
