/*
 * Describes the action that opens a workflow's form. It stores the choice in `workflowInfo`, which
 * starts empty and passes the check once it has an id.
 */
import type { ActionEditor } from '../bindings/actionEditors'
import { offersWorkflow } from './calls/offersWorkflow'

/** Opens the form for starting a workflow. */
export default {
  label: '发起流程',
  place: 110,
  designer: 'page-designer',
  isOffered: wish => offersWorkflow(wish, 'setWorkflow'),
  fresh: () => ({ workflowInfo: {} }),
  row: () => import('./calls/WorkflowRow.vue'),
  check: ({ workflowInfo }) => (workflowInfo?.id ? undefined : '请选择流程'),
} satisfies ActionEditor<'setWorkflow'>
