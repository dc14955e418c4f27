import type { App, Plugin } from 'vue'
import { hostHttp } from '@/commons/http/client'
import { clientBase } from '@/commons/settings/clientBase'
import { loadScript } from '@/commons/settings/loadScript'
import { lazyView } from '@/components/lazyView'
import { store } from '@/store'

const name = 'paas-render-designer-app'
const library = () => (window as unknown as Record<string, { default: Plugin } | undefined>)[name]

const longest = 10_000
const isLate = () => new Promise<false>(resolve => setTimeout(resolve, longest, false))

/** What draws a page. The library asks for it too, but later: when its component is drawn. */
export const loadRenderContainer = () => import('@/lowcode/page/RenderContainer.vue')

async function begin(app: App) {
  // The library takes from here what exists once.
  await import('@/commons/hostModules')
  window.lkhHostModules!['lowcode/page/RenderContainer'] = { view: lazyView(loadRenderContainer) }
  const address = `${clientBase}static/lib/${name}.umd.min.js?t=${Math.random()}`
  if (!library()) await Promise.race([loadScript(address), isLate()])
  const loaded = library()
  if (!loaded) throw new Error(`${name} did not load`)
  app.use(loaded.default, { store, axios: Object.assign(hostHttp, { request: hostHttp }) })
}

let loading: Promise<void> | undefined

/** Brings `paas-render`, which draws configured pages in the page centre. A failed load is forgotten. */
export function loadDesignerLibrary(app: App): Promise<void> {
  loading ??= begin(app)
  loading.catch(() => (loading = undefined))
  return loading
}
