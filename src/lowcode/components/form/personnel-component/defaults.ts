/*
 * Starts with one person: `type` 0 selects the single variant.
 */
import field from '../chosenDefaults'

export default { ...field, type: 0, isAuth: 0, showDisabledPersonnel: 0 }
