/** Defaults for all fields. */
export default {
  showLabel: true,
  layoutMode: 'vertical',
  titleAlign: 'left',
  editType: 'edit' as const,
  required: 0,
  defaultValueSelectType: '0',
}
