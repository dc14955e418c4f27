/**
 * Initial attributes of a form table, passed on by its registration.
 */
export default {
  editType: 'edit' as const,
  showLabel: true,
  width: '100',
  insertPosition: 'up',
  layoutMode: 'vertical',
  titleAlign: 'left',
  messageOverLimitForMaxNumberOfRows: '表格内容已达最大限制，无法继续添加',
}
