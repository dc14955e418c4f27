/*
 * Extends the defaults for chosen values with text and height limits.
 */
import field from '../chosenDefaults'

export default { ...field, maxTextCount: 20_000, editorHeight: 120 }
