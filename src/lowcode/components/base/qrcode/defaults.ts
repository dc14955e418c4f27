/**
 * The default width of 160 lies within the limits 50 and 300.
 */
export default {
  showLabel: false,
  layoutMode: 'vertical',
  value: '',
  width: 160,
  minWidth: 50,
  maxWidth: 300,
  foregroundColor: '#000000',
  backgroundColor: '#ffffff',
  download: false,
}
