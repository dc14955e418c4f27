/*
 * Supplies the help icon for phones, both for direct drawing and inside a frame component.
 */
import { h } from 'vue'
import { lazyView } from '@/components/lazyView'
import { frameOf, type DrawHelp } from './FieldFrame'

const FieldHelp = lazyView(() => import('./FieldHelp.vue'))

/** The phone's help icon. */
export const drawHelp: DrawHelp = text => h(FieldHelp, { text })

export default frameOf(drawHelp)
