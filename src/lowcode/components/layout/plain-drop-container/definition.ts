/*
 * Takes over the bottom bar's definition and replaces only the title.
 */
import bottomBar from '../drop-container/definition'

export default { ...bottomBar, title: '通栏底部栏' }
