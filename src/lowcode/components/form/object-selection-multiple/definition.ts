/*
 * Reuses the single selection's description; `true` makes `limitCount` a required setting.
 */
import { describeObjects } from '../object-selection-single/definition'

export default describeObjects('对象多选', true)
