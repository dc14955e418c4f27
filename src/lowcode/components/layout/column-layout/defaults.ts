/*
 * Takes the shared single column and replaces its split with '无分栏'.
 */
import columns from '../columnDefaults'

export default { ...columns, typeVal: '无分栏', minHeightSwitch: false }
