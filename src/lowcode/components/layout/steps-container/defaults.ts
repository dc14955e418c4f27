/*
 * Turns clickTabs on. In useSteps, false blocks taps on step names.
 */
import columns from '../columnDefaults'

export default { ...columns, clickTabs: true }
