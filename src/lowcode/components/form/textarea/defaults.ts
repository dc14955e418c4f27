/*
 * Starts with one row and with line breaks allowed.
 */
import field from '../fieldDefaults'

export default { ...field, rowCount: 1, enableLineBreak: true }
