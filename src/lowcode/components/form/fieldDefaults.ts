/** What all fields have in common. */
export default {
  showLabel: true,
  layoutMode: 'vertical',
  titleAlign: 'left',
  editType: 'edit' as const,
  required: 0,
  defaultValueSelectType: '0',
}
