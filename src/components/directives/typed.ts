import type { Directive } from 'vue'
import { codeOf, digitsOf } from '@/commons/formats/typed'

/** The most signs that each field takes. */
const limits = new WeakMap<EventTarget, number | undefined>()

/**
 * Cleans up typed or pasted text by `read`, and limits its length only then: with `maxlength`, the browser would cut it
 * before. Without a number the field is not changed.
 */
function readBy(read: (text: string) => string): Directive<HTMLInputElement, number | undefined> {
  function follow(event: Event) {
    const field = event.target as HTMLInputElement
    const longest = limits.get(field)
    if (longest === undefined || (event as InputEvent).isComposing) return
    const text = read(field.value)
    // If the text is too long, the new part is cut, not the end of the old one.
    const end = read(field.value.slice(0, field.selectionStart ?? undefined)).length
    const caret = Math.max(0, end - Math.max(0, text.length - longest))
    const kept = (text.slice(0, caret) + text.slice(end)).slice(0, longest)
    if (kept === field.value) return
    field.value = kept
    field.setSelectionRange(caret, caret)
    field.dispatchEvent(new Event('input', { bubbles: true }))
  }
  return {
    created(field, { value }) {
      limits.set(field, value)
      field.addEventListener('input', follow)
    },
    beforeUpdate: (field, { value }) => void limits.set(field, value),
  }
}

/** A phone number, or a code of digits. */
export const vDigits = readBy(digitsOf)
/** A code that may have letters. */
export const vCode = readBy(codeOf)
/** For passwords: only leading spaces are removed. */
export const vSecret = readBy(text => text.trimStart())
