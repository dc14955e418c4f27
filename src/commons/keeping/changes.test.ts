/*
 * Runs `changesOver` on records with a single field, given as the member found it, as they left it
 * and as it is now. The first table holds changes that merge or are already contained, the second
 * those that conflict.
 */
import { expect, test } from 'vitest'
import { changesOver } from './changes'

const fire = { id: '1', name: 'Fire' }
const lifts = { id: '2', name: 'Lifts' }
const alarms = { id: '3', name: 'Alarms' }
const renamed = { id: '1', name: 'Fire brigade' }
const course = (businessId: string, isRequired: number, businessName = businessId) => ({
  businessId,
  businessName,
  isRequired,
})

/**
 * `stands` is the value to apply, or `undefined` if there is nothing to do: "Fire" is already part
 * of "Fire alarm". List entries are matched by id, so `renamed` still counts as `fire`.
 */
const cases: [name: string, before: unknown, mine: unknown, now: unknown, stands: unknown][] = [
  ['what nobody else has touched is mine', 'Alarm', 'Fire', 'Alarm', 'Fire'],
  ['the platform has trimmed what I began with', 'Alarm ', 'Fire', 'Alarm', 'Fire'],
  ['the platform gives a number as a text', 5, 8, '5', 8],
  ['the newer text says mine, too', 'Alarm', '<p>Fire</p>', '<p>Fire <b>alarm</b></p>', undefined],
  ['of a renamed entry the new name stays', [fire], [fire, lifts], [renamed], [renamed, lifts]],
  ['what others have put in stays', [fire], [lifts], [fire, alarms], [alarms, lifts]],
  ['what others have taken out is gone', [fire, alarms], [fire, alarms, lifts], [fire], [fire, lifts]],
  [
    'of an entry that I have changed only that is mine',
    [course('a', 0)],
    [course('a', 1)],
    [course('a', 0, 'A')],
    [course('a', 1, 'A')],
  ],
]
test.each(cases)('%s', (_, before, mine, now, stands) => {
  const { changes, overtaken } = changesOver({ field: now }, { field: mine }, [{ field: before }])
  expect([changes.field, overtaken]).toEqual([stands, {}])
})

// Containment does not help here: the words "Fire" are present but the picture is not, and "5" is
// a figure, so "45" does not contain it.
test.each([
  ['texts', 'Alarm', 'Water', 'Fire alarm'],
  ['pictures', 'Alarm', '<p>Fire<img src="a"></p>', 'Fire alarm'],
  ['times', 1, 2, 3],
  ['typed amounts', '30', '5', '45'],
  ['lists without identities', ['a'], ['b'], ['c']],
])('%s that others have changed, too, stay theirs, and what I wrote is told', (_, before, mine, now) => {
  const laid = changesOver({ field: now }, { field: mine }, [{ field: before }])
  expect(laid).toEqual({ changes: {}, overtaken: { field: mine } })
})
