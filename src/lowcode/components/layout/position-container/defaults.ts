/*
 * hasMinHeight is a string because PositionedBox compares it with '1'.
 */
import columns from '../columnDefaults'

export default { ...columns, hasMinHeight: '0' }
