import type { ActionEditor } from '../bindings/actionEditors'

/** Hands the page's values back to the one that opened it, and closes the page. */
export default { row: () => import('./jumps/ReturnRow.vue') } satisfies ActionEditor
