import { within } from '@/commons/utils/calls'
import { t } from '@/commons/texts/i18n'
import { wantsToGoOn } from '@/commons/keeping/wantsToGoOn'
import { isSameValue } from '../values/paths'
import {
  answered,
  claimsAt,
  isTyped,
  nextNumber,
  pageActs,
  renew,
  type Again,
  type Doer,
  type Place,
} from './claims'
import { choiceFor, noteTaken } from './choices'
import { running, type Draft, type Opening } from './drafts'
import { merge, takeOver } from './merging'
import type { PageInterface } from './pageInterface'
import { isField, meets, valueAt } from './places'
import { productsOf } from './products'
import { hasSentSince, noteSeen, unsentOn } from './unsent'

/** A page that is seen again opens once more in the background. The README has the rule, under "Stale data". */

interface Step {
  /** They read the page without what they wrote last time. */
  sources: readonly string[]
  run: (doer: Doer) => unknown
}
/** Whether the member has typed this value, and not only a field in it. */
const isTypedIn = (page: PageInterface, place: Place) =>
  isField(page, place) && claimsAt(page, place).some(one => isTyped(one) && one.place.length <= place.length)
/** Undefined if another opening has begun meanwhile. */
async function produce(page: PageInterface, { sources, run }: Step, more: Partial<Opening>) {
  const own: Draft[] = []
  for (const product of productsOf(page).values()) {
    const { source, place, value, before, goesOn } = product
    // The member has typed it, or another page may have changed the cache since. A fee is not added to what was typed.
    const isOther =
      place[0] === 'cache' ? !isSameValue(valueAt(page, place), value) : !goesOn && isTypedIn(page, place)
    if (sources.includes(source) && !isOther && !own.some(one => meets(one.place, place)))
      own.push({ asked: [], ...product, value: before, isKept: true, lacks: product })
  }
  const again: Again = { lists: new Map() }
  const opening: Opening = { ...pageActs(), own, again, isSilent: true, ...more }
  running.set(page, opening)
  const isDone = Promise.resolve(run(opening)).then(() => answered(page, () => true, again))
  const isNewest = () => running.get(page) === opening
  // What has come by then is shown, even if a service has not answered.
  while ((await within(isDone, 2000)) === undefined && isNewest()) merge(page, opening, false)
  return isNewest() ? opening : undefined
}

/** What was saved elsewhere is shown beside a begun text, and the member is asked. False: they begin anew. */
async function settle(page: PageInterface, opening: Opening, isWhole: boolean) {
  const changes = merge(page, opening, isWhole)
  if (!changes.length || !hasSentSince(page) || !page.here.isOpen()) return true
  for (const unit of changes) takeOver(page, unit)
  // What follows from them, such as a hint.
  for (const unit of merge(page, opening, isWhole)) takeOver(page, unit)
  const isKept = await wantsToGoOn(t('lkh.client.lowcode.pageChanged'))
  if (!isKept) {
    running.delete(page)
    page.beginAnew()
  }
  return isKept
}
/** Before a tap sends something. False: the member begins anew. */
export async function showNews(page: PageInterface) {
  const opening = running.get(page)
  return !opening || settle(page, opening, false)
}

/** Runs the opening again and shows what is new, step by step. */
export async function openAgain(page: PageInterface, steps: readonly Step[], isWaitedFor = false) {
  const choice = choiceFor(page)
  const begun = nextNumber()
  noteTaken(page, begun)
  let isWhole = steps.some(({ sources }) => sources.includes('created'))
  for (const step of steps) {
    const opening = await produce(page, step, { choice, isWaitedFor })
    if (!opening) return
    // Late responses of earlier openings are ignored.
    if (step.sources.includes('created') && !opening.again.isIncomplete) renew(page)
    isWhole &&= page.here.isOpen() && !opening.again.isIncomplete
    const isKept = settle(page, opening, true)
    // What loads now belongs to the page itself.
    running.delete(page)
    if (!(await isKept)) return
  }
  if (isWhole && !unsentOn(page).some(({ doer }) => doer.number > begun)) noteSeen(page, begun)
}
