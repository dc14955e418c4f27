/*
 * Runs `clampText` against a simulated layout, in which the height of an element follows from the
 * number of its characters.
 */
import { expect, test, vi } from 'vitest'
import { clampText } from './clampText'

/** Lines of ten characters, ten pixels each. */
function box() {
  const element = document.createElement('div')
  element.innerHTML = '<span></span>'
  element.style.lineHeight = '10px'
  document.body.append(element)
  const lines = () => element.innerHTML.replace(/<\/?span>/g, '').split('<br>')
  // Each started ten characters of a line add ten pixels, so 21 characters are 30 pixels high and
  // exceed the 20 of two lines.
  vi.spyOn(element, 'scrollHeight', 'get').mockImplementation(
    () => 10 * lines().reduce((sum, line) => sum + Math.ceil(line.length / 10), 0),
  )
  return { element, lines }
}

// The long text overflows at 21 characters. Two are taken off for the ellipsis, leaving 19, or
// three if there is an icon, leaving 18.
test.each([
  ['fits in two lines.', {}, ['fits in two lines.']],
  ['a text that is longer than two lines', {}, ['a text that is long…']],
  ['a text that is longer than two lines', { showLeftIcon: true }, ['a text that is lon…']],
  ['one\ntwo\nthree', {}, ['one', 'two…']],
])('%j is cut where lines cannot be clamped', async (text, icons, expected) => {
  // The test browser supports the CSS property, old web views don't.
  vi.spyOn(document.body, 'style', 'get').mockReturnValue({} as CSSStyleDeclaration)
  const { element, lines } = box()
  await clampText(element, { text, clamp: 2, compAttr: { newLine: true }, ...icons })
  expect(lines()).toEqual(expected)
})
