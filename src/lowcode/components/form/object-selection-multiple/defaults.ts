/*
 * Extends the shared defaults for chosen values with a limit of ten.
 */
import field from '../chosenDefaults'

export default { ...field, limitCount: 10 }
