/*
 * Checks the live form in both directions: which field is reported as wrong, what an application
 * sends, and how a live fills the form again.
 */
import { beforeAll, expect, test } from 'vitest'
import { useLanguage } from '@/commons/texts/i18n'
import { blankResolve, emptyApplication, processInitForm, shareScopeCols } from './application'
import { emptyFields, wrongIn, type LiveFields } from './liveForm'

// Choices are kept by their words, so the language is set before any test asks for them.
beforeAll(() => useLanguage('zh_cn'))

const valid: LiveFields = { ...emptyFields(), subject: '周会_2026', startTime: '2026-03-05 10:00' }

// Each case spoils one field of a valid form and expects that field to be named.
test.each<[string, Partial<LiveFields>, string | undefined]>([
  ['everything in order', {}, undefined],
  ['no name', { subject: '' }, 'subject'],
  ['a space in the name', { subject: '周 会' }, 'subject'],
  ['a full-width mark in the name', { subject: '周会，' }, 'subject'],
  ['no time', { startTime: '' }, 'startTime'],
  ['no length', { estimateDuration: '' }, 'estimateDuration'],
  ['a length of nothing', { estimateDuration: '0' }, 'estimateDuration'],
])('a form with %s', (_name, changes, field) => expect(wrongIn({ ...valid, ...changes })?.field).toBe(field))

test('an application sends numbers and places, and nothing that is empty', () => {
  // A plan of `'0'` must survive as 0, while the untouched empty fields must vanish. The second
  // scope is sent as 2, and month 2 of `Date` is March.
  const form = { ...emptyApplication(), subject: '周会', planNumber: '0', startTime: '2026-03-05 10:00' }
  expect(blankResolve({ ...form, shareScope: shareScopeCols()[1] })).toEqual({
    subject: '周会',
    planNumber: 0,
    startTime: new Date(2026, 2, 5, 10).getTime(),
    estimateDuration: 60,
    shareScope: 2,
    liveMode: 1,
  })
  // Words that are in no list have place 0, which is still sent.
  expect(blankResolve({ shareScope: 'anything else' })).toEqual({ shareScope: 0 })
})

test('a live fills the form from where its supplier keeps the description', () => {
  const live = { subject: '周会', genseeDesc: 'own', vhallExtendInfo: { desc: 'theirs', liveMode: 2 } }
  expect(processInitForm(live, 1).desc).toBe('own')
  expect(processInitForm(live, 3).desc).toBe('theirs')
})
