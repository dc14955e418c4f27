// oxlint-disable-next-line no-restricted-imports
import { defineAsyncComponent, h, ref, type Component, type SetupContext } from 'vue'
import { loadPart } from '@/commons/settings/lostCode'
import LostCode from './LostCode.vue'
import { followLostLoads } from './record/lostLoads'

interface AsyncView {
  setup(props: object, context: SetupContext): () => unknown
}

/**
 * A component whose code comes when it is first drawn:
 *
 *     const CPdf = lazyView(() => import('./CPdf.vue'))
 *
 * What gets lost on the way is asked for again, and until it is there a line in its place says so.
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
      // As a "loading component" it would be taken for this one by whoever holds a `ref` to it.
      return () => draw() ?? (isLost.value ? h(LostCode, { onAgain: again }) : undefined)
    },
  })
}
