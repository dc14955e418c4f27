/*
 * Checks how typed markup becomes the comment that is sent, how its length is counted, when it is
 * blank, and how a stored one is shown. The cases need a DOM, since field stands for the element
 * somebody types into.
 */
import { expect, test } from 'vitest'
import { isBlank, lengthOf, markupOf, shownComment } from './commentMarkup'

function field(html: string) {
  const element = document.createElement('div')
  element.innerHTML = html
  return element
}

test('a typed comment keeps its words and emoji pictures, and nothing else', () => {
  const typed = field(
    'a &lt;b&gt;<img data-path="/emoji/x.svg" src="http://here/emoji/x.svg"><div><br></div><div>next</div>',
  )
  expect(markupOf(typed)).toBe('a &lt;b&gt;<img src="/emoji/x.svg"><br><br>next')
})

test.each([
  ['abc<div>def</div>', 'abc<br>def'],
  ['<div>abc</div><div>def</div>', 'abc<br>def'],
  ['abc<br><div>def</div><div>g</div>', 'abc<br>def<br>g'],
  ['<div><br></div><div>abc</div>', '<br>abc'],
  ['<div>abc</div>def', 'abc<br>def'],
  ['<div>abc</div><img data-path="/x.svg">', 'abc<br><img src="/x.svg">'],
])('%s has the lines that are seen', (typed, sent) => expect(markupOf(field(typed))).toBe(sent))

// 498 letters and 2 pictures make 500, which is exactly longestComment. In the last case each
// entity counts as one character and the break as none.
test.each([
  ['a'.repeat(498) + '<img src="x"><img src="x">', 500],
  ['a'.repeat(499) + '<img src="x"><img src="x">', 501],
  ['&lt;<br>&amp;', 2],
])('%#: each picture counts as a character', (markup, length) => {
  expect(lengthOf(markup)).toBe(length)
})

test('line breaks and blanks alone are nothing, a single picture is something', () => {
  expect([' <br>&nbsp;', '<img src="x">'].map(isBlank)).toEqual([true, false])
})

// Left as it is, the doubled slash would make emoji a host name; shownComment strips leading
// slashes before it adds the address.
test('pictures of the site get its address, others keep theirs', () => {
  const shown = shownComment('<img src="//emoji/x.svg"><img src="https://else/y.png" onerror="alert(1)">')
  const sources = [...field(shown).querySelectorAll('img')].map(({ src }) => new URL(src))
  expect(sources.map(({ pathname }) => pathname)).toEqual(['/emoji/x.svg', '/y.png'])
  // Each picture is built anew with a class and a source, so its other attributes are gone.
  expect(shown).not.toContain('onerror')
})
