/*
 * Describes the action that submits a workflow directly. Whether it is offered is decided by a
 * helper shared with the action that opens the form, and each passes its own type.
 */
import type { ActionEditor } from '../bindings/actionEditors'
import { findMissingSource, notFound } from '../bindings/pageParts'
import { offersWorkflow } from './calls/offersWorkflow'

/** Starts a workflow without showing its form, with values of the page. */
export default {
  label: '提交流程',
  place: 120,
  designer: 'page-designer',
  showsLoading: true,
  isOffered: wish => offersWorkflow(wish, 'setWorkfSubmit'),
  fresh: () => ({ params: {} }),
  row: () => import('./calls/WorkflowSubmitRow.vue'),
  check({ params }, parts) {
    if (!params?.id) return '请选择流程'
    // Parameters are checked only after a workflow is chosen, and the first with a missing source
    // is reported.
    const row = findMissingSource(params.inputParams, parts)
    return row && `参数${String(row.code)}${notFound}`
  },
} satisfies ActionEditor<'setWorkfSubmit'>
