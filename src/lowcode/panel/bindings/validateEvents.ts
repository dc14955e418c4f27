import type { ActionEvent } from '../../records/actions'
import type { PageConfig } from '../../records/pages'
import { tellDesigner } from '../words'
import { eventsFault } from './eventsFault'
import { pageParts } from './pageParts'

/** Validates the events of a component and shows a message if one is incomplete. */
export function validateEvents(events: readonly ActionEvent[] | undefined, title: string, page: PageConfig) {
  const fault = eventsFault(events, title, pageParts(page))
  if (fault) tellDesigner(fault, 'error')
  return !fault
}
