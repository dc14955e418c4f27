/*
 * Checks the rules of the form for a class's draw: what keeps it from being saved, what is locked
 * once it is published, and how a saved draw is read and written back. Each case changes a draft
 * that is valid at a fixed `now`.
 */
import { expect, test } from 'vitest'
import type { ClassDraw } from '@/api/classTeacher'
import { draftOf, emptyDraw, emptyPrize, formOf, locksOf, wrongWith, type DrawDraft } from './drawForm'

const now = 1_000_000
const draw = (changes: Partial<DrawDraft> = {}): DrawDraft => ({
  ...emptyDraw('class-1'),
  name: 'Draw',
  beginTime: now - 10,
  endTime: now + 10,
  prizes: [{ ...emptyPrize(), name: 'Cup', awardsName: 'First', prizeTotalNum: 1 }],
  ...changes,
})
const cup = draw().prizes[0]!

// Fields of prizes end in the index of the prize, from 0. Of two equal prizes the later one is
// named, hence "name-1".
test.each<[string, Partial<DrawDraft>, string | undefined]>([
  ['whole', {}, undefined],
  ['without a class', { businessId: '' }, 'businessId'],
  ['that ends now', { endTime: now }, 'endTime'],
  ['that ends as it begins', { beginTime: now + 10 }, 'endTime'],
  ['with a prize of no piece', { prizes: [{ ...cup, prizeTotalNum: 0 }] }, 'count-0'],
  ['with fewer pieces than were won', { prizes: [{ ...cup, prizeTotalNum: 2, isReceived: 3 }] }, 'count-0'],
  ['with the same prize twice', { prizes: [cup, cup] }, 'name-1'],
])('a draw %s', (_, changes, field) => expect(wrongWith(draw(changes), now)?.field).toBe(field))

// A status may come as a number or as text. At `now + 5` the beginning is still ahead and can be
// moved; once it has passed, only the end can.
test('a published draw keeps what trainees know; once it is over, its times and pieces too', () => {
  const open = { known: false, beginTime: false, endTime: false }
  expect(locksOf(0, draw(), now)).toEqual(open)
  expect(locksOf('1', draw({ beginTime: now + 5 }), now)).toEqual({ ...open, known: true })
  expect(locksOf(2, draw(), now)).toEqual({ known: true, beginTime: true, endTime: false })
  expect(locksOf(2, draw({ endTime: now - 1 }), now)).toEqual({ known: true, beginTime: true, endTime: true })
})

// `businessId` stays the class it was saved with, "class-0"; the draft's class goes into
// `newBusinessId`.
test('a saved draw names both the class that it had and the one that it gets', () => {
  expect(formOf(draw(), '')).not.toHaveProperty('newBusinessId')
  const saved = { id: 'draw-1', businessId: 'class-0' }
  expect(formOf(draw(), 'Class', saved)).toMatchObject({ ...saved, newBusinessId: 'class-1' })
})

// The text "0" is truthy, so the value has to be turned into a number before it is judged.
test.each([0, '0', 1, '1'] as const)('a draw is edited with its second wins, saved as %j', isLotteryAgain => {
  const saved = {
    ...draw(),
    id: 'draw-1',
    status: 0,
    lotteryActivityModuleList: [],
    prizes: [],
    isLotteryAgain,
  }
  expect(draftOf(saved as ClassDraw).isLotteryAgain).toBe(String(isLotteryAgain))
})
