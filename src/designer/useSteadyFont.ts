import { onScopeDispose } from 'vue'

/** The root font of a phone that is 375 pixels wide. */
const phoneFont = '23.4375px'

/** On a wide window the client's root font is larger. While somebody designs, sizes are those of a phone. */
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
