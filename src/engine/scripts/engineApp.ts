/*
 * Installs the layout renderer, the controls and a few global helpers into a Vue application, and
 * remembers that application as the way to the server.
 */
import type { App } from 'vue'
import * as kit from 'vant'
import { date } from '@/commons/formats/time'
import CubeView from '../CubeView.vue'
import { rootPath } from '../rootPath'
import { engineHttpBase } from './http'
import { addStyles } from './styles'

addStyles(document.currentScript)

/** Brings the layout renderer and the controls into the page's application. */
export default {
  install(app: App, host?: unknown) {
    // The application itself is kept as the host, so it must carry an `http` client before a block
    // asks for data.
    engineHttpBase.set(app as never, host)
    app.use(kit.default)
    app.component('CubeView', CubeView)
    Object.assign(app.config.globalProperties, {
      $toast: kit.showToast,
      $dialog: kit.showDialog,
      $notify: kit.showNotify,
      rootPath,
      imgRedirectToCDN: rootPath,
      date,
      i18nBackLocale: (text: string, { name }: { name: string }) => text || name,
    })
  },
}
