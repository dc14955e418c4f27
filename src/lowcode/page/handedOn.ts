import type { EventManage } from '../actions/EventManage'
import type { ParamRow } from '../records/params'
import { sentPlaces } from './asking'
import { isSavedHere, withParts } from './sentByTaps'
import { sending } from './unsent'

/** A form in several pages: what a page hands on and doesn't save itself is sent as soon as the next page sends it. */
const handed = new Map<string, { row: ParamRow; noteSent: () => void }[]>()

/** Call this when a tap opens a page with parameters. */
export function handOn(manage: EventManage, pageId: string, parameters: readonly ParamRow[] = []) {
  const isSavedLater = (row: ParamRow) =>
    sentPlaces(manage, withParts([row], manage.actions)).some(place => isSavedHere(manage.page, place))
  const onlyHanded = parameters.filter(row => !isSavedLater(row))
  handed.set(
    pageId,
    onlyHanded.map(row => ({ row, noteSent: sending(manage, [row], parameters) })),
  )
}

/** Call this when a tap has sent values. "created" may have copied the parameters first. */
export function noteHandedOn(manage: EventManage, rows: readonly ParamRow[]) {
  const { pageId, pageEvents } = manage.page
  const sent = sentPlaces(manage, withParts(rows, [manage.actions, pageEvents]))
  const isSent = ({ row }: { row: ParamRow }) =>
    sent.some(([kind, id]) => kind === 'paramList' && [row.id, row.code].includes(String(id)))
  const all = handed.get(pageId) ?? []
  // Before the calls, as pages can open each other in a circle.
  handed.set(
    pageId,
    all.filter(one => !isSent(one)),
  )
  for (const { noteSent } of all.filter(isSent)) noteSent()
}
