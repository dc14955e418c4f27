/*
 * Takes small surveys through `preparePaper`, the skip rules, the checks and the forms for
 * sending. `question` and `paperOf` build the drafts; the tests then write `chosen`, `text` or
 * `remark` straight onto the prepared questions, as answering would. Two tests feed the forms from
 * `answerForms` back in as `researchAnswerRecordMaps`, so that sending and restoring must agree.
 */
import { expect, test } from 'vitest'
import type { SurveyPaper, SurveyQuestion } from '@/api/surveys'
import { answerForms, missingIn, problemIn } from './answers'
import { preparePaper, type Question } from './paper'
import { followRules } from './rules'

/**
 * Scores fall with the place, so an expected score tells which option was taken: place 0 gives 4,
 * place 1 gives 3.
 */
const options = ['A', 'B', 'C', 'D'].map((name, place) => ({ name, value: name, score: 4 - place }))
const question = (id: string, more: Partial<SurveyQuestion> = {}): SurveyQuestion => ({
  id,
  type: 1,
  content: id,
  required: 0,
  questionAttrs: options,
  dimensionId: 'part',
  ...more,
})
/**
 * `more` is spread last, so it can replace the survey's type or add stored answers.
 */
function paperOf(questions: SurveyQuestion[], more: Partial<SurveyPaper> = {}, isOfClass = false) {
  const survey: SurveyPaper = {
    id: 's',
    name: '',
    type: 1,
    answerPaperRule: 1,
    startTime: 0,
    endTime: 0,
    dimensions: [{ name: 'part', questions }],
    ...more,
  }
  return preparePaper(survey, isOfClass)
}
const ids = (questions: readonly Question[]) => questions.map(({ id }) => id).join()

/**
 * `skipRule` is text here but a number in other cases, and `followRules` has to treat both alike.
 */
const jump = { skipRule: '2', nextQuestionId: 'q4' }
const five = (first: Partial<SurveyQuestion>) => [
  question('q1', first),
  ...['q2', 'q3', 'q4', 'q5'].map(id => question(id)),
]

// The columns are the title, changes to `q1`, its answer, the ids shown and the ids that became
// required. In a jump from `q1`, the target `q4` is at index 3; the loop index is set to 2 and its
// increment lands on 3, so `q2` and `q3` are left out. In the last case the target is index 0,
// which is not after the current question, so nothing is skipped.
test.each<[string, Partial<SurveyQuestion>, Partial<Question>, string, string]>([
  [
    'an option jumps',
    { questionAttrs: [{ ...options[0]!, ...jump }], dimensionQuestion: { skipMode: 1 } },
    { chosen: [0] },
    'q1,q4,q5',
    'q4',
  ],
  [
    'an option ends the paper',
    { questionAttrs: [{ ...options[0]!, skipRule: 1 }], dimensionQuestion: { skipMode: 1 } },
    { chosen: [0] },
    'q1',
    '',
  ],
  [
    'any answer jumps',
    { type: 5, dimensionQuestion: { skipMode: 2, ...jump } },
    { text: 'x' },
    'q1,q4,q5',
    'q4',
  ],
  ['no answer, no jump', { type: 5, dimensionQuestion: { skipMode: 2, ...jump } }, {}, 'q1,q2,q3,q4,q5', ''],
  [
    'several options have no rules of their own',
    { type: 2, questionAttrs: [{ ...options[0]!, ...jump }], dimensionQuestion: { skipMode: 1 } },
    { chosen: [0] },
    'q1,q2,q3,q4,q5',
    '',
  ],
  [
    'a jump back is none',
    { dimensionQuestion: { skipMode: 2, skipRule: 2, nextQuestionId: 'q1' } },
    { chosen: [1] },
    'q1,q2,q3,q4,q5',
    '',
  ],
])('%s', (_, first, answer, shown, required) => {
  const { questions } = paperOf(five(first))
  Object.assign(questions[0]!, answer)
  const way = followRules(questions)
  expect([ids(way.shown), [...way.required].join()]).toEqual([shown, required])
})

test('the first option is an answer; what has no view is neither required nor missing', () => {
  // The 3 in `q2` is a question type, the 3 below is the survey's. `q2` is the question without a
  // view, so only `q1` may count although both are required.
  const paper = paperOf([question('q1', { required: 1 }), question('q2', { type: 3, required: 1 })], {
    type: 3,
  })
  expect([problemIn(paper)?.question.id, missingIn(paper)]).toEqual(['q1', 1])
  // Place 0 is falsy, so a check for a truthy choice would take this answer for none.
  paper.questions[0]!.chosen = [0]
  expect([problemIn(paper), missingIn(paper)]).toEqual([undefined, 0])
  expect(answerForms(paper)[0]).toEqual({
    questionId: 'q1',
    answer: 0,
    remark: '',
    score: 4,
    researchRecordId: 'part',
  })
})

test('too few options are wrong only once there is one', () => {
  // The question is optional, so leaving it empty is fine, but one option of at least three is
  // not.
  const paper = paperOf([question('q1', { type: 2, minChoice: 3 })])
  expect(problemIn(paper)).toBeUndefined()
  paper.questions[0]!.chosen = [1]
  expect(problemIn(paper)?.question.id).toBe('q1')
})

test('a remark that is no longer asked for is neither checked nor sent', () => {
  const paper = paperOf([question('q1', { questionAttrs: [options[0]!, { ...options[1]!, type: 11 }] })])
  const [first] = paper.questions as [Question]
  Object.assign(first, { chosen: [1], remark: '👍' })
  expect(problemIn(paper)?.question.id).toBe('q1')
  // The remark's text stays on the question; only the option changes. The check and the form must
  // therefore go by the chosen option, not by whether there is text.
  first.chosen = [0]
  expect([problemIn(paper), answerForms(paper)[0]!.remark]).toEqual([undefined, ''])
})

const rows = ['r1', 'r2'].map(id => ({ id, content: id, questionAttrs: options }))

// Only the single choice differs between the cases, as a name or a place. Several options are sent
// as names joined by commas, so places 0 and 2 give "A,C".
test.each([
  ['plain surveys name options', {}, false, 'A', 'A,C'],
  ['evaluations give their places', { type: 2 }, false, 0, 'A,C'],
  ['classes too', {}, true, 0, 'A,C'],
] as const)('%s, and what was sent comes back', (_, more, isOfClass, single, several) => {
  const drafts = [question('q1'), question('q2', { type: 2 }), question('q3', { type: 5 }), question('q4')]
  const paper = paperOf(drafts, more, isOfClass)
  const [one, many, written] = paper.questions as [Question, Question, Question]
  one.chosen = [0]
  many.chosen = [0, 2]
  written.text = '好'
  const forms = answerForms(paper)
  // The unanswered `q4` still gets a form, with an empty answer.
  expect(forms.map(({ answer }) => answer)).toEqual([single, several, '好', ''])

  // `more` is kept, because the type of the survey decides how an answer was written and so how it
  // must be read.
  const stored = { ...more, researchAnswerRecordMaps: [{ researchAnswerRecords: forms }] }
  const answered = paperOf(drafts, stored, isOfClass)
  expect(answered.questions.map(({ chosen, text }) => [chosen, text])).toEqual([
    [[0], ''],
    [[0, 2], ''],
    [[], '好'],
    [[], ''],
  ])
})

test('answers are found where their keys are numbers', () => {
  // The second argument of `map` is the index, so the names become the numbers 0 to 3 while the
  // stored answers are text.
  const questionAttrs = options.map((option, name) => ({ ...option, name }))
  const answers = {
    researchAnswerRecords: [
      { questionId: 'q1', answer: '1' },
      { questionId: 'q2', answer: '0,2' },
    ],
  }
  const { questions } = paperOf(
    [question('q1', { questionAttrs }), question('q2', { type: 2, questionAttrs })],
    {
      researchAnswerRecordMaps: [answers],
    },
  )
  expect(questions.map(({ chosen }) => chosen)).toEqual([[1], [0, 2]])
})

test.each([
  ['a survey', false],
  ['a class', true],
])('rating rows of %s are sent one by one, and count once while none is rated', (_, isOfClass) => {
  const drafts = [question('q1', { type: 9, subs: rows, questionAttrs: [] })]
  const paper = paperOf(drafts, {}, isOfClass)
  // Two unrated rows count as one missing question, and they count although `required` is 0.
  expect(missingIn(paper)).toBe(1)
  paper.questions[0]!.rows[1]!.chosen = 1
  expect(missingIn(paper)).toBe(0)
  const forms = answerForms(paper, { isOfClass })
  // The unrated row is sent too, with an empty answer and no score.
  expect(forms).toMatchObject([
    { questionId: 'r1', parentId: 'q1', answer: '', score: 0 },
    { questionId: 'r2', parentId: 'q1', answer: 'B', score: 3 },
  ])

  const answered = paperOf(
    drafts,
    { researchAnswerRecordMaps: [{ researchAnswerRecords: forms }] },
    isOfClass,
  )
  // The empty answer of `r1` must come back as `undefined`, not as place 0.
  expect(answered.questions[0]!.rows.map(({ chosen }) => chosen)).toEqual([undefined, 1])
})
