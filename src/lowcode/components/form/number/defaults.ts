/*
 * Adds step settings, with a step of 1, to the shared defaults.
 */
import field from '../fieldDefaults'

export default { ...field, isShowStep: '2', step: 1 }
