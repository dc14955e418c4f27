import { onePer } from '@/commons/utils/onePer'
import { pageActs, type Doer, type Place } from './claims'
import { judge, takeOver } from './merging'
import type { PageInterface } from './pageInterface'

/** The latest run of an event that has written a value late, by place. */
const latest = onePer((_: object) => new Map<string, number>())

/** Shows what a script has written after its opening has ended. The rules are the same as for an opening. */
export function showLate(page: PageInterface, { source = '', run }: Doer, place: Place, value: unknown) {
  const turns = latest(run.event ?? page)
  const { turn = 0 } = run
  // Each opening can start a timer, and only the last one counts.
  if ((turns.get(String(place)) ?? 0) > turn) return
  turns.set(String(place), turn)
  const opening = { ...pageActs(), own: [], again: { lists: new Map() } }
  const unit = [{ source, place, value, isKept: true, asked: [] }]
  if (judge(page, opening, unit) === 'taken') takeOver(page, unit)
}
