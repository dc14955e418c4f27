import { nextTick, onScopeDispose, type Ref } from 'vue'
import { useDesignedPage } from '../designedPage'
import { askDesigner } from '../words'

/**
 * Closes a dialog when the administrator goes to another section, such as the page's script. Complete input is saved;
 * otherwise a question is shown first.
 */
export function useWayOut(visible: Ref<boolean | undefined>, confirm: () => void) {
  const { waysOut } = useDesignedPage()
  let isGone = false
  async function leave() {
    if (!visible.value) return true
    confirm()
    await nextTick()
    if (isGone || !visible.value) return true
    const message = '填写的内容还不完整，离开后不会保留。'
    const isSure = await askDesigner({ message, confirm: '离开', cancel: '继续填写' })
    if (isSure) visible.value = false
    return isSure
  }
  waysOut.add(leave)
  onScopeDispose(() => {
    isGone = true
    waysOut.delete(leave)
  })
}
