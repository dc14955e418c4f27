/**
 * Starting attributes of a table, with pagination on and ten rows per page.
 */
export default {
  showTitle: false,
  returnActions: { success: [], fail: [] },
  columnClickActionConfig: [],
  showBlank: 1,
  freezeRow: 0,
  titleAlign: 'left',
  pageSize: 10,
  searchStyleMode: 'vertical',
  paginationType: 1,
  isShowPagination: 1,
  canFullScreen: false,
}
