/*
 * Extends the common field defaults with inline layout and no options.
 */
import field from '../fieldDefaults'

export default { ...field, layout: 'inline', options: [] }
