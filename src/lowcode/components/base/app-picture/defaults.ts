export default {
  showLabel: false,
  layoutMode: 'vertical',
  titleWidth: '',
  showMode: 'cover',
}
