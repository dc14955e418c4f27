import type { ActionEvent } from '../records/actions'
import type { PageConfig } from '../records/pages'

/** The events of the page itself. What a pull from above does is kept among its settings. */
export const allPageEvents = ({ pageEvents, settings }: PageConfig): ActionEvent[] => [
  ...pageEvents,
  ...Object.values(settings).flatMap(({ pullRefresh }) =>
    pullRefresh?.event ? [{ eventName: '下拉刷新', ...pullRefresh.event, eventType: 'pullRefresh' }] : [],
  ),
]
