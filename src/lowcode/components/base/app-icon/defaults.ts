export default { showLabel: false, layoutMode: 'vertical', value: '' }
