// oxlint-disable-next-line no-restricted-imports
import { defineAsyncComponent, h, ref, type Component, type SetupContext } from 'vue'
import { loadPart } from '@/commons/settings/lostCode'
import LostCode from './LostCode.vue'
import { followLostLoads } from './record/lostLoads'

interface AsyncView {
  setup(props: object, context: SetupContext): () => unknown
}

/**
 * A component whose code is loaded when it is first rendered:
 *
 *     const CPdf = lazyView(() => import('./CPdf.vue'))
 *
 * If that fails, it shows a line with a retry.
 */
export function lazyView<T extends Component>(load: () => Promise<T | { default: T }>): T {
  const isLost = ref(false)
  let retry: (() => void) | undefined
  function again() {
    const ask = retry
    retry = undefined
    ask?.()
  }
  const line = followLostLoads(again)

  const view = defineAsyncComponent({
    async loader() {
      const code = await loadPart(load)
      isLost.value = false
      line.arrived()
      return code
    },
    onError(error, ask) {
      console.log('part of a page:', error)
      retry = ask
      isLost.value = true
      line.failed(error)
    },
  })
  const { setup } = view as unknown as AsyncView
  return Object.assign(view, {
    setup(props: object, context: SetupContext) {
      again()
      const draw = setup(props, context)
      // Not as Vue's own "loading component": a `ref` would then point to that one.
      return () => draw() ?? (isLost.value ? h(LostCode, { onAgain: again }) : undefined)
    },
  })
}
