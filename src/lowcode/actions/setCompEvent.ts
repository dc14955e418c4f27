import type { ActionEvent } from '../records/actions'
import { modelOf } from '../page/actionModel'
import type { Operation } from './operations'

/** Runs an event that a custom component defines for itself. */
export const setCompEvent: Operation<'setCompEvent'> = (manage, { params: { eventValue } }) => {
  const events = modelOf(manage.owner?.actionModel).actionData
  const event = (events ?? []).find((entry: ActionEvent) => entry.eventType === eventValue)
  return event && manage._executeActions(event.actions)
}
