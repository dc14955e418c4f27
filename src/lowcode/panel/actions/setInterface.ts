/*
 * Describes the request action, from its empty settings to its check. The actions that follow a
 * response are stored in `returnActions`, one list for success and one for failure.
 */
import type { ActionEditor } from '../bindings/actionEditors'
import { findMissingSource, notFound } from '../bindings/pageParts'

/** Sends a request, then runs the actions for success or failure. */
export default {
  label: '网络接口',
  place: 50,
  showsLoading: true,
  fresh: () => ({
    inputParams: {},
    outputParams: {} as [],
    interfaceInfo: {},
    returnActions: { success: [], fail: [] },
  }),
  row: () => import('./calls/InterfaceRow.vue'),
  check({ interfaceInfo, inputParams }, parts) {
    if (!interfaceInfo?.reqUri) return '请选择接口'
    // Runs only once an interface is chosen; of several parameters with a missing source, just the
    // first is named.
    const row = findMissingSource(Object.values(inputParams ?? {}).flat(), parts)
    return row && `参数${String(row.code)}${notFound}`
  },
  // Hands over the nested lists, so that their texts and actions can be reached too.
  texts: ({ returnActions }) => (returnActions ? [{ path: '-回调事件', returnActions }] : []),
} satisfies ActionEditor<'setInterface'>
