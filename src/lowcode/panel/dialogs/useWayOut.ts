import { watch, type Ref } from 'vue'
import { useDesignedPage } from '../designedPage'

/** From a dialog one may go to the page's script. The dialog keeps what is whole, and gives the view free. */
export function useWayOut(visible: Ref<boolean | undefined>, confirm: () => void) {
  const designed = useDesignedPage()
  watch(
    () => designed.section,
    () => {
      if (visible.value) confirm()
      visible.value = false
    },
    { flush: 'sync' },
  )
}
