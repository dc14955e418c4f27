import type { ActionEvent } from '../../records/actions'
import type { PageConfig } from '../../records/pages'
import { tellDesigner } from '../words'
import { eventsFault } from './eventsFault'
import { pageParts } from './pageParts'

/** Whether the events of a component can run; what keeps them from it is told. */
export function validateEvents(events: readonly ActionEvent[] | undefined, title: string, page: PageConfig) {
  const fault = eventsFault(events, title, pageParts(page))
  if (fault) tellDesigner(fault, 'error')
  return !fault
}
