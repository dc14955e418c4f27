import { createApp } from 'vue'
import { rootVm } from '@/commons/rootView'
import { catalogue } from '@/commons/texts/i18n'

interface Options {
  props?: Record<string, unknown>
  /** Listeners by event name. */
  on?: Record<string, (...given: any[]) => unknown>
}

/** A dialog that is not shown yet. */
interface Dialog {
  $mount(place?: Element): void
  $destroy(): void
}

declare global {
  interface Window {
    renderVueComponent?: typeof renderVueComponent
  }
}

async function build(name: string, { props = {}, on = {} }: Options): Promise<Dialog> {
  const { default: RenderMain } = await import('../panel/texts/RenderMain.vue')
  const listeners = Object.entries(on).map(([event, listen]) => [
    `on${event[0]!.toUpperCase()}${event.slice(1)}`,
    listen,
  ])
  const box = document.createElement('div')
  box.className = `render-main-${Date.now()}`
  const dialog: Dialog = {
    $mount(place = document.body) {
      place.append(box)
      app.mount(box)
    },
    $destroy() {
      app.unmount()
      box.remove()
    },
  }
  const given = { ...props, ...Object.fromEntries(listeners) }
  const app = createApp(RenderMain, { name, given, onClosed: dialog.$destroy })
    .use(rootVm.$store as never)
    .use(catalogue)
  return dialog
}

const pause = 800
let last: { at: number; dialog: Promise<Dialog> } | undefined

/**
 * Creates a dialog for outside libraries: the translations of a text, or the dictionary. With `throttleOpen`, a
 * double tap gets the same dialog.
 */
export function renderVueComponent(
  name: string,
  options: Options = {},
  { throttleOpen }: { throttleOpen?: boolean } = {},
): Promise<Dialog> {
  if (!throttleOpen) return build(name, options)
  if (!last || Date.now() - last.at >= pause) last = { at: Date.now(), dialog: build(name, options) }
  return last.dialog
}
