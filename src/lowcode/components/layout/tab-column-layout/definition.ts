/*
 * Presents the column layout's definition under a title of its own.
 */
import columnLayout from '../column-layout/definition'

export default { ...columnLayout, title: '标签分栏布局' }
