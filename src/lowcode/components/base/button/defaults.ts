export default {
  editType: 'edit' as const,
  size: 'default',
  btnWidth: 66,
  btnHeight: 36,
  btnBorderRadius: 2,
  btnAlign: 'left',
  paasIcon: '',
  iconPosition: 'left',
  authType: 0,
  required: 0,
  isShowByRule: false,
}
