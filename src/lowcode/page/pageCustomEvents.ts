import { noteUse } from '../actions/page/refresh'
import type { ActionEvent } from '../records/actions'
import { lkhPaaS, placeIn } from '../window'
import type { PageInterface } from './pageInterface'

/** The events that other pages and scripts can trigger. They are stored under "pageCustom". */
function customEventsOf({ pageEvents }: PageInterface): Record<string, ActionEvent> {
  const actions = pageEvents.find(({ eventType }) => eventType === 'pageCustom')?.actions ?? []
  const events = actions.flatMap(action =>
    'type' in action && action.type === 'setCustomPageEvent' ? [action.params] : [],
  )
  return Object.fromEntries(events.map(event => [event.eventType, event]))
}

/** Lets others trigger these events through the window, by the page's id. Returns a function that unregisters them. */
export function registerPageCustomEvents(page: PageInterface, runPageEvent: (event: ActionEvent) => unknown) {
  const record = lkhPaaS()
  const { pageId } = page
  const events = (record.pageCustomEvents ??= {})
  record.excutePageCustomEvent ??= Object.assign(
    ({ pageId: id, eventType }: { pageId: string; eventType: string }) => {
      const event = record.pageCustomEvents?.[id]?.[eventType]
      noteUse()
      return event && record.excutePageCustomEvent?.vms[id]?.runPageEvent(event)
    },
    { vms: {} },
  )
  const taken = [
    placeIn(events, pageId, customEventsOf(page)),
    placeIn(record.excutePageCustomEvent.vms, pageId, { runPageEvent }),
  ]
  return () => taken.forEach(take => take())
}
