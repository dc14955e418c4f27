/*
 * Reuses the positioned container's definition. Title and icon follow the spread to override it.
 */
import positioned from '../position-container/definition'

export default { ...positioned, title: '悬浮容器', icon: 'block' }
