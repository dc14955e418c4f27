/**
 * A stored menu without these settings is horizontal, left-aligned and empty.
 */
export default { layoutMode: 'horizontal', align: 'left', menuList: [] }
