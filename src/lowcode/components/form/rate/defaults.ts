/*
 * Starts with five stars and the field's own settings in use.
 */
import field from '../fieldDefaults'

export default { ...field, rateNumber: 5, ruleType: 'customDetail' }
