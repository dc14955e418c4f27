import { createApp } from 'vue'
import { rootVm } from '@/commons/rootView'
import { catalogue } from '@/commons/texts/i18n'

interface Options {
  props?: Record<string, unknown>
  /** Listeners by the names of the events. */
  on?: Record<string, (...given: any[]) => unknown>
}

/** A dialog that waits to be shown. */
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
 * Makes one of the runtime's dialogs for a library of others: the languages of a text, or the texts of the dictionary.
 * With `throttleOpen` a second tap gets the dialog of the first.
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
