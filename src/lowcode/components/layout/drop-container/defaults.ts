/*
 * Adds a width to the shared single column, stored as a string.
 */
import columns from '../columnDefaults'

export default { ...columns, width: '100' }
