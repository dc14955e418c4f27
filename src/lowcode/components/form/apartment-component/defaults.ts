/*
 * Adds a single choice (`type: 0`) to the defaults of all fields.
 */
import field from '../fieldDefaults'

export default { ...field, type: 0, isAuth: 0, showDisabledApartment: 0 }
