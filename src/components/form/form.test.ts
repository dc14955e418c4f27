/*
 * Mounts form components on an element outside the document and checks what they draw and emit.
 * `show` hands out reactive properties, so a handler can write an emitted value back and the
 * component is drawn again with it.
 */
import { createApp, h, nextTick, reactive, type Component } from 'vue'
import { expect, it } from 'vitest'
import { catalogue } from '@/commons/texts/i18n'
import CFormItem from './CFormItem.vue'
import CFormMaxLength from './CFormMaxLength.vue'
import CountInput from './CountInput.vue'

/** Draws a component; what it emits for a two-way property comes back to it as a page would give it. */
function show(component: Component, given: Record<string, unknown> = {}) {
  const props = reactive({ ...given })
  const page = document.createElement('div')
  createApp(() => h(component, props))
    .use(catalogue)
    .mount(page)
  return { page, props }
}

it('a counting line reports its text without the spaces around it', async () => {
  const { page, props } = show(CountInput, {
    title: '',
    'onUpdate:title': (title: string) => (props.title = title),
  })
  const field = page.querySelector('input')!
  field.value = ' abc '
  field.dispatchEvent(new Event('input'))
  // Vue redraws in a later tick; without this wait the field would be compared before the new
  // property reached it.
  await nextTick()
  // While typing, only the property is trimmed; the field keeps its spaces until it loses the
  // focus.
  expect([props.title, field.value]).toEqual(['abc', ' abc '])
  field.dispatchEvent(new Event('blur'))
  await nextTick()
  expect(field.value).toBe('abc')
  expect(page.textContent).toContain('3/10')
})

it('a full text is marked', () => {
  // Reaching the limit counts as full: 99 of 100 is not marked, 100 is.
  const isMarked = (length: number) =>
    show(CFormMaxLength, { dataValue: 'a'.repeat(length), maxlength: 100 }).page.querySelector('.full') !==
    null
  expect([99, 100].map(isMarked)).toEqual([false, true])
})

it('a row without a type has no field, and a disabled link still reports a tap', () => {
  const row = show(CFormItem, { title: 'Room', required: true }).page
  expect(row.textContent?.trim()).toBe('Room*')
  expect(row.querySelector('input, textarea, button')).toBeNull()

  let taps = 0
  const link = show(CFormItem, { type: 'Link', disabled: true, onClick: () => taps++ }).page
  expect(link.querySelector('svg')).toBeNull()
  // A natively disabled button would ignore `click()`, so this also shows that the attribute is
  // not set.
  link.querySelector('button')!.click()
  expect(taps).toBe(1)
})
