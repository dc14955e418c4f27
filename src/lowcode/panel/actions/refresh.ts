import type { ActionEditor } from '../bindings/actionEditors'

/** Loads the page anew. */
export default {} satisfies ActionEditor
