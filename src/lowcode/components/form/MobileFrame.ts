import { defineAsyncComponent, h } from 'vue'
import { frameOf, type DrawHelp } from './FieldFrame'

const FieldHelp = defineAsyncComponent(() => import('./FieldHelp.vue'))

/** Help as phones show it. */
export const drawHelp: DrawHelp = text => h(FieldHelp, { text })

export default frameOf(drawHelp)
