/*
 * Puts a function on window that inserts text at the caret of the focused input, or over its
 * selection.
 */
import { nextTick } from 'vue'

declare global {
  interface Window {
    updateInputValue(text: string): void
  }
}

/** Lets the phone shell's own keyboard type into the focused field. */
export function installKeyboardInput() {
  window.updateInputValue = text => {
    const field = document.activeElement
    if (!(field instanceof HTMLInputElement)) return
    const caret = field.selectionStart ?? field.value.length
    field.setRangeText(text, caret, field.selectionEnd ?? caret, 'end')
    // setRangeText fires no input event itself, so v-model would miss the new text without this
    // one.
    field.dispatchEvent(new Event('input', { bubbles: true }))
    field.blur()
    void nextTick(() => {
      field.focus()
      field.setSelectionRange(caret + 1, caret + 1)
    })
  }
}
