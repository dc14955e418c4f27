import { onScopeDispose } from 'vue'

/** The root font size on a phone with a width of 375 pixels. */
const phoneFont = '23.4375px'

/** Fixes the root font size, because the client enlarges it in wide windows and the preview must match a phone. */
export function useSteadyFont() {
  const { style } = document.documentElement
  const before = window.hotcss.callback
  const set = () => (style.fontSize = phoneFont)
  window.hotcss.callback = () => {
    before?.()
    set()
  }
  set()
  onScopeDispose(() => {
    window.hotcss.callback = before
    window.hotcss.mresize()
  })
}
