/*
 * Runs the look and alignment commands on a real, mounted RichEditor and checks the HTML that
 * comes out, because the marks depend on the editor's own schema. A last test covers the count of
 * visible characters.
 */
import { createApp, h, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import RichEditor from '@/components/editor/RichEditor.vue'
import { align, hasLook, toggleLook } from './looks'
import { countVisible } from './visibleText'

async function editorWith(html: string) {
  const field = ref<InstanceType<typeof RichEditor>>()
  const root = document.createElement('div')
  document.body.append(root)
  createApp(() => h(RichEditor, { ref: field, textValue: html, bare: true }))
    .mixin({ methods: { $t: (key: string) => key } })
    .mount(root)
  await nextTick()
  const editor = field.value!.editor!
  // With an empty selection toggleLook would only set stored marks and leave the HTML as it is.
  editor.commands.selectAll()
  return editor
}

// In the first row bold may go as a whole tag, in the second it has to be cut out of a style
// shared with the colour.
test.each([
  ['<p><strong><span style="color: red;">急</span></strong></p>'],
  ['<p><span style="color: red; font-weight: bold;">急</span></p>'],
])('bold taken off a red word leaves it red: %s', async html => {
  const editor = await editorWith(html)
  expect(hasLook(editor, 'bold')).toBe(true)
  toggleLook(editor, 'bold')
  expect(hasLook(editor, 'bold')).toBe(false)
  expect(editor.getHTML()).toMatch(/^<p><span style="color: red;">急<\/span><\/p>$/)
  toggleLook(editor, 'bold')
  expect(editor.getHTML()).toContain('color: red')
  expect(hasLook(editor, 'bold')).toBe(true)
})

test('lines go to a side and keep what else they look like', async () => {
  const editor = await editorWith('<p>一</p><p style="color: red;">急</p>')
  align(editor, 'center')
  expect(editor.getHTML()).toContain('color: red; text-align: center;')
})

test('marks that nobody sees do not count', () => {
  // The zero-width space and the line break drop out, which leaves a, b and c. An ordinary space,
  // as below, counts.
  expect(countVisible('ab\u200bc\n')).toBe(3)
  expect(countVisible('a b')).toBe(3)
})
