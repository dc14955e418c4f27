/*
 * Checks that marks typed for several papers are kept on the device separately, by attempt, and
 * come back when a paper is loaded again. The mocked `read` returns the same unmarked essay for
 * each attempt, so a mark that appears after loading can only come from the device.
 */
import { expect, test, vi } from 'vitest'
import type { ExamPaper } from '@/api/exam'
import { setVm } from '@/commons/rootView'
import { keepMark, loadPaperToMark } from './marks'

const question = {
  id: 'essay',
  type: 5,
  content: '',
  score: 2000,
  answerRecord: { id: 'a', answer: 'Words' },
}
const paper = {
  id: 'exam',
  paper: { questions: [question] },
  examRecord: { id: 'attempt' },
} as never as ExamPaper
vi.mock('@/commons/http/client', async load => ({
  ...(await load<object>()),
  read: async () => structuredClone(paper),
}))

test('papers that are half marked keep their marks beside each other', async () => {
  setVm({ global: { currentUser: { id: 'marker' } } } as never)
  const marked = async (attempt: string) => (await loadPaperToMark(attempt)).questions
  for (const [attempt, points] of [
    ['a', '17'],
    ['b', '12'],
  ] as const) {
    const questions = await marked(attempt)
    questions[0]!.answerRecord.markpaper = points
    keepMark(attempt, questions, questions[0]!)
  }
  const first = await Promise.all(['a', 'b', 'c'].map(marked))
  // Attempt "c" has an answer but no mark or score, so its field stays empty. Without an answer it
  // would be "0".
  expect(first.map(([essay]) => essay!.answerRecord.markpaper)).toEqual(['17', '12', ''])

  // The older format holds a single paper and names its attempt inside. Loading "c" above saved
  // nothing for it, so this record is still consulted.
  const ofEarlierClient = { examRecordId: 'c', records: [{ questionId: 'essay', markpaper: '9' }] }
  localStorage.setItem('exam_markpaper_records', JSON.stringify(ofEarlierClient))
  expect((await marked('c'))[0]!.answerRecord.markpaper).toBe('9')
})
