export default {
  showLabel: true,
  layoutMode: 'vertical',
  titleAlign: 'left',
  showBlank: true,
  layersNumber: 1,
  layersopen: 0,
}
