export default { showLabel: true, layoutMode: 'vertical', titleAlign: 'left', showBlank: true }
