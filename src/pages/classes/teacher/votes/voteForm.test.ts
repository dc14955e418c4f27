/*
 * Checks the form of a vote: its first gap, the length of its options, and the way from draft to
 * saved form and back.
 */
import { expect, test } from 'vitest'
import { commentValidator, draftOf, emptyVote, formOf, wrongWith } from './voteForm'

const now = 1_000_000
const whole = () => {
  const vote = emptyVote()
  Object.assign(vote, { title: 'Where to?', endTime: now + 1 })
  Object.assign(vote.data[0]!, { text: 'a < b?', options: [{ text: 'yes' }, { text: 'no\nnever' }] })
  return vote
}

test('a vote needs a title, an end to come, and words everywhere; the first gap is named', () => {
  // Each change gets a fresh vote, so that one gap cannot hide the next.
  const fieldOf = (change: (vote: ReturnType<typeof whole>) => unknown) => {
    const vote = whole()
    change(vote)
    return wrongWith(vote, now)?.field
  }
  expect(fieldOf(() => 0)).toBeUndefined()
  expect(fieldOf(vote => (vote.title = ''))).toBe('title')
  expect(fieldOf(vote => (vote.endTime = now))).toBe('endTime')
  expect(fieldOf(vote => (vote.data[0]!.text = ' '))).toBe('question-0')
  expect(fieldOf(vote => (vote.data[0]!.options[1]!.text = ''))).toBe('option-0-1')
})

// The index only goes into the message, not into the limit.
test('an option has thirty characters at most', () => {
  expect(commentValidator('x'.repeat(30), 0)).toBe('')
  expect(commentValidator('x'.repeat(31), 0)).not.toBe('')
})

// The "<" and the line break differ between typed text and HTML. Saving the draft again has to
// give the very same questions, so nothing is escaped twice.
test('what was typed comes back to be typed on', () => {
  const { name, endTime, questions } = formOf(whole(), 'class')
  const paper = { id: '', name, endTime, dimensions: [{ questions: JSON.parse(questions) }] }
  const again = draftOf(paper)
  expect(again.data[0]).toMatchObject({ text: 'a < b?', options: [{ text: 'yes' }, { text: 'no\nnever' }] })
  expect(formOf(again, 'class').questions).toBe(questions)
})
