/*
 * Feeds small style sheets to `plainStylesOf` and compares the whole result, so a list that fills
 * unexpectedly fails a row as much as wrong text does.
 */
import { expect, test } from 'vitest'
import { plainStylesOf } from './olderViews.ts'

// A row names only the parts that differ from an empty result. `.a :has(i)` yields nothing because
// no element is named right before `:has`, and `16/10` becomes 1.6, while the rule that also sets
// a height gives no shape.
test.each([
  [
    '.a{background:color-mix(in srgb,var(--accent) 10%,#fff)}',
    { text: 'html .a{background:var(--mix-0)}', mixes: [['--accent', 10, '#fff']] },
  ],
  [
    ':root{--soft:color-mix(in srgb, var(--danger) 5%, transparent);--plain:1}',
    { text: ':root{--soft:var(--mix-0)!important}', mixes: [['--danger', 5, 'transparent']] },
  ],
  [
    '@media print{.a:not(:has(>.b:not(.c,.d),i)) u{top:0}}',
    { text: '@media print{.a:not([has-0]) u{top:0}}', holders: [['.a', ':scope >.b:not(.c,.d),:scope i']] },
  ],
  ['i{color:color-mix(in srgb, currentcolor 28%, transparent)}', { text: 'i{color:rgba(128,128,128,.28)}' }],
  ['.a :has(i){top:0}', {}],
  ['.a{aspect-ratio:16/10;width:100%}.b{aspect-ratio:1;height:9px}', { shapes: [['.a', 1.6]] }],
  ['.a{translate:-50% 0}', { text: '@supports not (translate:0){.a{transform:translate(-50%,0)}}' }],
  [':where(.a) .b{top:0}', { text: ':-webkit-any(.a) .b{top:0}' }],
])('%s has something plain before it', (styles, plain) => {
  expect(plainStylesOf([styles])).toEqual({ text: '', mixes: [], shapes: [], holders: [], ...plain })
})
