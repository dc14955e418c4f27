import type { ActionOf } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'

/** Opens the form that starts a workflow. */
export default {
  row: () => import('./calls/WorkflowRow.vue'),
  check: ({ workflowInfo }) => (workflowInfo?.id ? undefined : '请选择流程'),
} satisfies ActionEditor<ActionOf<'setWorkflow'>>
