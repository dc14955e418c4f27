/**
 * Starting attributes: single choice, one level loaded and none expanded.
 */
export default {
  showLabel: true,
  layoutMode: 'vertical',
  editType: 'edit' as const,
  titleAlign: 'left',
  showBlank: true,
  checkType: 'radio' as const,
  layersNumber: 1,
  layersopen: 0,
}
