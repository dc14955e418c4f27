import { onePer } from '@/commons/utils/onePer'
import { pageActs, type Doer, type Place } from './claims'
import { judge, takeOver } from './merging'
import { changing } from './news'
import type { PageInterface } from './pageInterface'

/** The latest run of an event that has written a value late, and how often it has done so, by place. */
const latest = onePer((_: object) => new Map<string, { turn: number; count: number }>())

/** Shows what a script has written after its opening has ended. The rules are the same as for an opening. */
export function showLate(page: PageInterface, { source = '', run }: Doer, place: Place, value: unknown) {
  const runs = latest(run.event ?? page)
  const key = String(place)
  const { turn = 0 } = run
  const last = runs.get(key) ?? { turn, count: 0 }
  // Each opening can start a timer, and only the last one counts.
  if (last.turn > turn) return
  const count = last.turn === turn ? last.count + 1 : 1
  runs.set(key, { turn, count })
  // A clock differs each time. A price may only have been shown as loading first.
  if (count > 2) changing(page).add(key)
  const opening = { ...pageActs(), own: [], again: { lists: new Map() } }
  const unit = [{ source, place, value, isKept: true, asked: [] }]
  if (judge(page, opening, unit, []) === 'taken') takeOver(page, opening, unit)
}
