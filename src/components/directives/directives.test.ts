/*
 * Mounts directives in small Vue apps and checks the text they leave, with fake timers so that the
 * counting can be moved on by hand.
 */
import { createApp, h, withDirectives, type Directive } from 'vue'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { incrementByAnimate } from './motion'
import { hourMin, simpleText } from './text'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function apply(directive: Directive, innerHTML: string): HTMLElement {
  const page = document.createElement('div')
  createApp({ render: () => withDirectives(h('p', { innerHTML }), [[directive]]) }).mount(page)
  return page.querySelector('p')!
}

it.each([
  ['40', 100, ['2', '3', '4'], '40'],
  ['3000', 20, ['31', '61', '91'], '3000'],
  ['220001', 20, ['220001'], '220001'],
  ['', 20, ['0'], '0'],
])('counts up to "%s"', (target, period, first, last) => {
  const element = apply(incrementByAnimate, target)
  // The count starts at 1 unseen, so the first period of 40 shows 2, and 3000 goes up by 30 from
  // 31.
  const seen = first.map(() => {
    vi.advanceTimersByTime(period)
    return element.textContent
  })
  // 40 takes longest: 39 steps of 100 ms are 3900 ms, within the 5000.
  vi.advanceTimersByTime(5000)
  expect([seen, element.textContent]).toEqual([first, last])
  // The interval must have ended itself, as nothing is unmounted.
  expect(vi.getTimerCount()).toBe(0)
})

it.each([
  ['59', '0h59min'],
  ['60', '1h0min'],
  ['125', '2h5min'],
  ['', '0h0min'],
  ['soon', 'soon'],
])('%s minutes are %s', (minutes, text) => expect(apply(hourMin, minutes).textContent).toBe(text))

it('keeps the words of some markup', () =>
  expect(apply(simpleText, 'one <b>two</b><br>three').innerHTML).toBe('one twothree'))
