export default { showLabel: false, layoutMode: 'vertical', canPreview: false, showMode: 'cover' }
