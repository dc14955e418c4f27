/*
 * Extends the common field defaults with a time format and range.
 */
import field from '../fieldDefaults'

export default { ...field, timeformat: 5, range: '' }
