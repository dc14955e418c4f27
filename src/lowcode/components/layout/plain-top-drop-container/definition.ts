/*
 * Shares the bottom bar's definition, so changes there also apply here.
 */
import bottomBar from '../drop-container/definition'

export default { ...bottomBar, title: '通栏顶部栏' }
