/*
 * Extends the common field defaults with an empty option list.
 */
import field from '../fieldDefaults'

export default { ...field, options: [] }
