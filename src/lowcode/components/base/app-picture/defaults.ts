export default {
  showLabel: false,
  layoutMode: 'vertical',
  titleWidth: '',
  canPreview: false,
  showMode: 'cover',
}
