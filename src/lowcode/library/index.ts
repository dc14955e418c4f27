import { defineComponent, h, provide, type App, type Component } from 'vue'
import { libraryProfile } from './libraryProfile'

/** What draws a page comes from the client's own files: they hold the whole runtime, and all that exists once. */
const { view: RenderContainer } = window.lkhHostModules!['lowcode/page/RenderContainer'] as {
  view: Component
}

/** A configured page with the behaviour of the page centre. */
const PaasRender = defineComponent({
  name: 'paas-render',
  inheritAttrs: false,
  setup(_, { attrs }) {
    provide('paasProfile', libraryProfile)
    return () => h(RenderContainer, attrs)
  },
})

export default {
  install(app: App) {
    app.component('paas-render', PaasRender)
  },
}
