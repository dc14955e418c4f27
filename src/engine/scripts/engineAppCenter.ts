import type { App } from 'vue'
import { rootVm } from '@/commons/rootView'
import { lazyView } from '@/components/lazyView'
import { panelCodes } from '../center/panels'
import { registerCenterStore } from '../center/store'
import { addStyles } from './styles'

addStyles(document.currentScript)

/** Registers the panels of the role centres, and the store module that they share. */
export default {
  install(app: App) {
    registerCenterStore(rootVm.$store)
    for (const [code, view] of panelCodes) app.component(code, lazyView(view))
  },
}
