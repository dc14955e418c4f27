/*
 * Checks that typed text survives the way to HTML and back, and that saving rewrites the HTML only
 * after an edit.
 */
import { expect, test } from 'vitest'
import { savedHtml, typedHtml, typedText } from './typedText'

test.each(['a < b & "c"', 'one\ntwo', 'first\n\nsecond <b>no mark-up</b>', '  '])(
  '%j comes back as typed',
  text => expect(typedText(typedHtml(text))).toBe(text),
)

test('a text that nobody changed keeps its list; a changed one is what was typed', () => {
  const list = '<p>Bring:</p><ol><li>a pen</li><li>a cup</li></ol>'
  const text = typedText(list)
  expect(text).toBe('Bring:\na pen\na cup')
  expect(savedHtml(text, list)).toBe(list)
  // The list's tags are lost, as `typedHtml` knows only text and line breaks.
  expect(savedHtml(`${text}!`, list)).toBe('Bring:<br>a pen<br>a cup!')
})
