import type { ActionEvent } from '../records/actions'
import { modelOf } from '../page/actionModel'
import type { Operation } from './operations'

/** Runs an event that a custom component defines. If that event stops, this run still continues. */
export default (async (manage, { params: { eventValue } }) => {
  const events = modelOf(manage.owner?.actionModel).actionData
  const event = (events ?? []).find((entry: ActionEvent) => entry.eventType === eventValue)
  await manage._executeActions(event?.actions)
}) satisfies Operation<'setCompEvent'>
