export default {
  showLabel: true,
  layoutMode: 'vertical',
  editType: 'edit' as const,
  titleAlign: 'left',
  showBlank: true,
  layersNumber: 1,
  layersopen: 0,
}
