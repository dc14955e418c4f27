/*
 * Builds a page with one button and one form field for each case, and checks whether the button's
 * actions count as sending that field. A row without an event type is a click.
 */
import { expect, test } from 'vitest'
import type { PageInterface } from './pageInterface'
import { isSentByTap } from './sentByTaps'

const from = (...rightValue: unknown[]) => ({ code: 'a', assignType: 2, rightValue })
const send = (...body: object[]) => ({
  type: 'setInterface',
  interfaceInfo: { reqUri: 'save', reqMethod: 'post' },
  inputParams: { body },
})
/**
 * When a tap copies first, the request reads [3, 'copy'], which this assignment fills from [2,
 * 'name'], so the field counts as sent.
 */
const set = (code: unknown[], ...rightValue: unknown[]) => ({
  type: 'setVal',
  setConfig: [{ code, assignType: 2, rightValue }],
})
const field = from(2, 'name')
const name = ['component', 'name']
const script = { type: 'setCustomCode' }
/**
 * Passing an id to the next page does not count as saving, so a script beside it may still send
 * any field. A POST with inputs rules that out.
 */
const nextPage = {
  type: 'setSystemAction',
  subType: 'jumpPage',
  params: { targetPage: { paramConfig: [from(3, 'id')] } },
}

test.each<[string, boolean, object[], string?]>([
  ['a tap sends', true, [send(field)]],
  ['a tap copies first', true, [set([3, 'copy'], 2, 'name'), send(from(3, 'copy'))]],
  [
    'goes out once the member has agreed',
    true,
    [{ type: 'setSystemAction', subType: 'confirm', params: { ok: { actions: [send(field)] } } }],
  ],
  [
    'a tap writes only at times',
    true,
    [{ conditionGroup: {}, actions: [set([2, 'name'], 5, 'id')] }, send(field)],
  ],
  [
    'a tap only searches for',
    false,
    [{ type: 'setInterface', interfaceInfo: { reqMethod: 'get' }, inputParams: { query: [field] } }],
  ],
  ['a change sends', true, [send(field)], 'change'],
  ["a company's own script can send", true, [script, nextPage]],
  ['is there beside a script and a request', false, [script, send(from(3, 'id'))]],
])('what %s is to be sent: %s', (_, isSent, actions, eventType = 'click') => {
  const compAttr = { uid: 'button', bindingEvents: [{ eventType, actions }] }
  // What taps send is cached by `pageInfor`, so each case needs its own array.
  const page = {
    pageInfor: [{ compAttr }, { type: 'form', compAttr: { uid: 'name' } }],
    saasData: {},
  } as unknown as PageInterface
  expect(isSentByTap(page, name)).toBe(isSent)
})
