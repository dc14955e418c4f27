import type { ActionEvent } from '../records/actions'
import type { PageConfig } from '../records/pages'

/** All events of the page. "Pull to refresh" is stored in its settings. */
export const allPageEvents = ({ pageEvents, settings }: PageConfig): ActionEvent[] => [
  ...pageEvents,
  ...Object.values(settings).flatMap(({ pullRefresh }) =>
    pullRefresh?.event ? [{ eventName: '下拉刷新', ...pullRefresh.event, eventType: 'pullRefresh' }] : [],
  ),
]
