import type { ActionEditor } from '../bindings/actionEditors'

/** Checks the page's fields; a faulty one stops the actions after it. */
export default {
  row: () => import('./jumps/ValidateRow.vue'),
  modal: () => import('./jumps/ComponentSelect.vue'),
} satisfies ActionEditor
