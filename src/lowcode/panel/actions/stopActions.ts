import type { ActionEditor } from '../bindings/actionEditors'

/** Ends the run; nothing is to be set. */
export default {} satisfies ActionEditor
