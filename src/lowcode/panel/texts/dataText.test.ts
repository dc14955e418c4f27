/*
 * Checks with a real editor that stored texts survive the way through toEditor and toStored, and
 * that typed signs are escaped.
 */
import { Editor } from '@tiptap/core'
import StarterKit from '@tiptap/starter-kit'
import { expect, test } from 'vitest'
import { WordLook } from '@/components/editor/nodes'
import { tagOf } from '../../values/tags'
import { DataTag } from './DataTag'
import { toEditor, toStored } from './dataText'

const left = tagOf('余量', '5,left')
/**
 * Without preserveWhitespace the double space in the first text would collapse. Marks of
 * StarterKit are switched off, because toStored reads tag and written from the attributes of a
 * mark.
 */
const edit = (text: string) =>
  new Editor({
    element: null,
    extensions: [
      StarterKit.configure({ bold: false, link: false, underline: false, italic: false }),
      WordLook,
      DataTag,
    ],
    content: toEditor(text),
    parseOptions: { preserveWhitespace: 'full' },
  })

test.each([
  `还剩  ${left} 册\n\n共 ${tagOf('总"数"', '3,all')} 册`,
  '&lt;b&gt; {工牌} &#123;5,left} &amp;lt;',
  `<span style="color: red">急</span>${left}<br>请归还`,
])('%s is the same after it was opened', text => expect(toStored(edit(text).getJSON())).toBe(text))

// The brace must be escaped too, or {5,left} would look like a reference in the stored text.
test('what is typed means itself', () => {
  const editor = edit('')
  editor.commands.insertContent({ type: 'text', text: '<b>{5,left}&' })
  expect(toStored(editor.getJSON())).toBe('&lt;b&gt;&#123;5,left}&amp;')
})
