/*
 * Checks where shortcuts lead, which key names them and how card names are cut. `key` adds the
 * prefix by which an application is known.
 */
import { expect, test } from 'vitest'
import { nameKeyOf, targetOf } from './applications'
import { shortCardName } from './shortCardName'

const key = (name: string) => `lkh.app.center.application.${name}`
// A known name wins over the shortcut's own address and is found in either key; with neither name
// nor address the result is undefined.
test.each([
  [{ key: key('classroom.book') }, { name: 'classroomBook' }],
  [{ key: key('into.live'), url: '/other' }, { name: 'live-manage' }],
  [{ key: 'myOrder', i18nKey: key('my.order') }, { name: 'study-order' }],
  [{ key: 'own', url: '/task/study' }, '/task/study'],
  [{ key: 'own' }, undefined],
])('%j leads to %j', (application, target) => expect(targetOf(application)).toEqual(target))

test('old keys have the names of today', () => {
  expect(nameKeyOf({ key: key('my.coin'), i18nKey: 'other' })).toBe('lkh.103511')
  expect(nameKeyOf({ key: 'own', i18nKey: 'other' })).toBe('other')
})

test('the name of a card is cut behind its fifth character', () => {
  expect(['一二三四五', '一二三四五六七'].map(name => shortCardName(name))).toEqual([
    '一二三四五',
    '一二三四五...',
  ])
})
