/*
 * Adds full width and an empty theme style to the column defaults.
 */
import columns from '../../layout/columnDefaults'

export default { ...columns, width: '100', themeStyle: '' }
