import type { ActionEditor } from '../bindings/actionEditors'

/** Closes the page that the action stands on. */
export default {} satisfies ActionEditor
