/*
 * Follows references through their stored forms and checks how texts and formulas use them. A
 * plain text becomes tags, the tags become numbers for translators, and the way back has to
 * restore the same text. The formula cases expect a result for valid input and an empty string for
 * what must not run.
 */
import { expect, it, vi } from 'vitest'
import { fillText } from './fillText'
import { evalFormula, stripFormulaTags } from './formula'
import { extractTags, numberTags, plainToTags, refillTags, tagsToPlain } from './tags'
import { varSyntax } from './varSyntax'

const plain = '还剩 {5,left,余量} 册，共 {3,all,总数} 册'

it('writes references as tags, plainly and numbered, and back', () => {
  const tagged = plainToTags(plain)
  expect(tagged).toContain(
    '<input class="ant-tag ant-tag-blue" type="button" value="余量" data-params="5,left">',
  )
  expect(tagsToPlain(tagged)).toBe(plain)
  expect(numberTags(tagged)).toBe('还剩 {1} 册，共 {2} 册')
  // The numbers follow the order in the source text, not in the translation: {2} brings back "all"
  // although it now comes first.
  expect(refillTags({ en: '{2} in all, {1} left' }, extractTags(tagged)).en).toBe(
    plainToTags('{3,all,总数} in all, {5,left,余量} left'),
  )
})

it('fills them with values; what is absent is empty, and nothing adds markup', () => {
  const context = { partVariable: { left: '<b>&2' } }
  expect(fillText(plainToTags(plain), context)).toBe('还剩 <b>&2 册，共  册')
  // As markup, the signs of the value are escaped, while without it the same value stays as typed.
  expect(fillText('', context, { i18n: { zhCn: plain }, asMarkup: true })).toBe(
    '还剩 &#60;b&#62;&#38;2 册，共  册',
  )
})

it('shows typed signs and words in braces as they were typed', () => {
  const context = { partVariable: { left: '&lt;' } }
  const text = { zhCn: '{工牌} &lt;b&gt; &#123;5,left} &amp;lt; {5,left,余量}' }
  // Entities are read once, so "&amp;lt;" ends as "&lt;". The value is not read at all, and a
  // brace written as an entity starts no reference.
  expect(fillText('', context, { i18n: text })).toBe('{工牌} <b> {5,left} &lt; &lt;')
})

it('finds references in formulas', () => {
  const list = varSyntax.page.getVarList('@component##u1##*2+@param##rate##')
  expect(list).toEqual(['@component##u1##', '@param##rate##'])
  expect(varSyntax.page.getvarDetail({ '@param##rate##': 'rate' }, list, 1)).toBe('rate')
  const inFlow = varSyntax.flow.getVarList('@node##$price##')
  // The list has "$" escaped, while the keys of the map don't; `getvarDetail` undoes the escape
  // before it looks up the key.
  expect(inFlow).toEqual(['@node##\\$price##'])
  expect(varSyntax.flow.getvarDetail({ '@node##$price##': 1 }, inFlow, 0)).toBe(1)
  expect(stripFormulaTags('@component##price##*2')).toBe('price*2')
})

it.each([
  ['1+2*3', 7],
  ['price*(1-0.5)', 5],
  ['"a"+1', 'a1'],
  ['Add(1,"x",2)', 3],
  ['TimeToCompare("2026-03-03T12:00:00Z","2026-03-02T00:00:00Z")', 1],
  ['Concat("a",ToLength("abc"))', 'a3'],
  ['ListGet(ListRemove(Split("a,b",","),"z"),1)', 'b'],
  ['-price+1', -9],
])('%s is %j', (formula, value) => expect(evalFormula(formula, { price: 10 })).toBe(value))

// Names that each object inherits, such as "constructor", must not be reachable, neither directly
// nor through a value or a function.
it.each(['1+', 'constructor', 'toString()', 'price.constructor', 'ObjGet(price,"constructor")("x")', 'this'])(
  '%s is no formula',
  formula => {
    vi.spyOn(console, 'log').mockImplementation(() => undefined)
    expect(evalFormula(formula, { price: 10 })).toBe('')
  },
)
