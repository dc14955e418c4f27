import type { EventManage } from '../actions/EventManage'
import type { ParamRow } from '../records/params'
import { sentPlaces } from './asking'
import type { Place } from './claims'
import type { PageInterface } from './pageInterface'
import { isSavedHere, withParts } from './sentByTaps'
import { sending } from './unsent'

/** A form in several pages: what a page hands on and doesn't save itself is sent as soon as the next page sends it. */
const handed = new Map<string, () => void>()

/** Call this when a tap opens a page with parameters. */
export function handOn(manage: EventManage, pageId: string, parameters: readonly ParamRow[] = []) {
  const isSavedLater = (row: ParamRow) =>
    sentPlaces(manage, withParts([row], manage.actions)).some(place => isSavedHere(manage.page, place))
  const onlyHanded = parameters.filter(row => !isSavedLater(row))
  handed.set(pageId, sending(manage, onlyHanded))
}

/** Call this when a tap has sent these values. */
export function noteHandedOn({ pageId }: PageInterface, places: readonly Place[]) {
  if (places.some(([kind]) => kind === 'paramList')) handed.get(pageId)?.()
}
