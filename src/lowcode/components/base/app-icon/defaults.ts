export default { showLabel: false, layoutMode: 'vertical', titleWidth: '', value: '' }
