/*
 * Starts card lists with one card per row and ten records per page.
 */
import columns from '../../layout/columnDefaults'

export default {
  ...columns,
  cardLayoutMode: 'fixedCount',
  colLength: 1,
  isOpenShowEmpty: true,
  tableTotalConfig: [],
  pageStyle: 1,
  pageSize: 10,
}
