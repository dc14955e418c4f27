/*
 * A new text field has one row and no line breaks.
 */
import field from '../fieldDefaults'

export default { ...field, inputType: 'default', rowCount: 1, enableLineBreak: false }
