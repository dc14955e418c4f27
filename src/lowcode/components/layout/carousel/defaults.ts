/*
 * Extends the column defaults; on equal keys these values win.
 */
import columns from '../columnDefaults'

export default { ...columns, width: '100', perViewItems: 1, autoPlay: false, autoPlayInterval: 3 }
