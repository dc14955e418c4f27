import {
  examAPI,
  type AnswerImage,
  type HandInForm,
  type QuestionType,
  type StoredAnswer,
  type SubmitDetailType,
  type SubmitReply,
} from '@/api/exam'
import { getDevice } from '@/commons/bridge'
import { fromJson } from '@/commons/device/fromJson'
import { errorCodeOf } from '@/commons/feedback/failure'
import { postForm } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { readText, removeText, writeText } from '@/commons/keeping/storedText'
import { memberId } from '@/commons/member/signedIn'
import { answeredOf, answerText, dataModel, type Question } from './questions'

/*
 * An answer is saved on the device before it is sent, and stays there until the server has accepted exactly this version.
 * So the next request repairs whatever was lost: a request, a response or the whole client.
 */

/** Keys and formats that the phone app and earlier releases also use. */
const unsentKey = 'increment_answers'
const cacheKey = 'answer_records'

export interface UnsentAnswer {
  questionId: string
  answer: string
  /** The id of the attempt. */
  sid: string
  answerImageList: AnswerImage[]
  /** For papers that are marked by hand: the points, times 100, and the question's type. */
  markpaper?: string
  type?: QuestionType
}

const read = <T>(key: string, otherwise: T) => fromJson(readText(key), otherwise)
const store = (key: string, value: object) => writeText(key, JSON.stringify(value))

const readUnsent = () => read<Record<string, UnsentAnswer>>(unsentKey, {})
export const unsentOf = (attemptId: string) =>
  Object.entries(readUnsent()).filter(([, { sid }]) => sid === attemptId)

/**
 * Saves unsent answers by question. Two exams may have the same question: the answer of another attempt then moves to a
 * key with its attempt's id.
 */
export function keepUnsentAnswers(answers: readonly UnsentAnswer[]) {
  const unsent = readUnsent()
  for (const answer of answers) {
    const before = unsent[answer.questionId]
    if (before && before.sid !== answer.sid) unsent[`${before.sid}-${answer.questionId}`] = before
    delete unsent[`${answer.sid}-${answer.questionId}`]
    unsent[answer.questionId] = answer
  }
  store(unsentKey, unsent)
}

/** Removes accepted answers. An answer that was changed since it was sent stays for the next request. */
export function forgetAccepted(sent: readonly (readonly [string, UnsentAnswer])[]) {
  const accepted = new Set(sent.map(([, answer]) => JSON.stringify(answer)))
  const left = Object.entries(readUnsent()).filter(([, answer]) => !accepted.has(JSON.stringify(answer)))
  store(unsentKey, Object.fromEntries(left))
}

export const unsentAnswer = (attemptId: string, question: Question): UnsentAnswer => ({
  questionId: question.id,
  answer: answerText(question),
  sid: attemptId,
  answerImageList: question.answerRecord.answerImageList,
})

interface CachedAnswer extends StoredAnswer {
  isCheck?: boolean
  subs?: StoredAnswer[]
}
interface CachedPaper {
  examRecordId: string
  records: CachedAnswer[]
  lastCacheTime: number
}

/** Saves the whole paper, with the questions that the member wants to check again: the server does not store these. */
export function cachePaper(attemptId: string, questions: readonly Question[]) {
  const records = questions.map((question, index) => ({
    questionId: question.id,
    answer: answerText(question),
    answerImageList: question.answerRecord.answerImageList,
    index,
    isCheck: question.answerRecord.isCheck,
    type: question.type,
    order: question.order || index,
    keyIndex: question.keyIndex,
    subs: question.subs?.map((sub, subIndex) => ({
      questionId: sub.id,
      parentId: question.id,
      answer: answerText(sub),
      answerImageList: sub.answerRecord.answerImageList,
      index: subIndex,
      type: sub.type,
      order: sub.order || subIndex,
    })),
  }))
  store(cacheKey, { examRecordId: attemptId, records, lastCacheTime: Date.now() })
}

function cachedAnswers(attemptId: string): CachedAnswer[] | undefined {
  const cached = read<CachedPaper | undefined>(cacheKey, undefined)
  return cached?.examRecordId === attemptId ? cached.records : undefined
}

/** Whether the device has a copy of this attempt's paper. */
export const hasCopy = (attemptId: string) => cachedAnswers(attemptId) !== undefined

/**
 * Restores the answers of a paper: the server's, replaced by newer unsent ones. If the server's cannot be loaded, the
 * device's copy is used. Returns whether there were any.
 *
 * `answeredAt` is the time of the last answer on this device: whatever the server has got since then comes from another
 * device.
 */
export function restoreAnswers(
  attemptId: string,
  questions: readonly Question[],
  stored: readonly StoredAnswer[] | undefined,
  answeredAt = Infinity,
): boolean {
  const copy = cachedAnswers(attemptId) ?? []
  const answers = new Map<string, Partial<StoredAnswer>>(
    (stored ?? copy.flatMap(record => record.subs ?? [record])).map(answer => [answer.questionId, answer]),
  )
  const unsent = unsentOf(attemptId)
  const isOlder = ({ questionId }: UnsentAnswer) => (answers.get(questionId)?.savedAt ?? 0) > answeredAt
  forgetAccepted(unsent.filter(([, answer]) => isOlder(answer)))
  for (const [, answer] of unsent) if (!isOlder(answer)) answers.set(answer.questionId, answer)
  for (const question of answeredOf(questions)) {
    const answer = answers.get(question.id)
    if (answer) question.answerRecord = dataModel(question.type, answer)
  }
  const toCheck = new Set(copy.filter(({ isCheck }) => isCheck).map(({ questionId }) => questionId))
  for (const question of questions) question.answerRecord.isCheck = toCheck.has(question.id)
  return [...answers.values()].some(({ answer, answerImageList }) => answer || answerImageList?.length)
}

/** The key of the questions with a pending face check, as the phone app and earlier releases know it. */
export const faceChecksKey = (attemptId: string) => `app.exam.face.index.list-${attemptId}-${memberId()}`

/** The attempt is over, so nothing of it is sent any more. */
function dropAnswers(attemptId: string) {
  removeText(faceChecksKey(attemptId))
  forgetAccepted(unsentOf(attemptId))
  if (hasCopy(attemptId)) removeText(cacheKey)
}

/** Removes the answers to questions that an administrator has changed. */
export const dropChanged = (attemptId: string, questionIds: readonly string[]) =>
  forgetAccepted(unsentOf(attemptId).filter(([, { questionId }]) => questionIds.includes(questionId)))

export interface Submission {
  examId: string
  examRecordId: string
  submitType: 'Hand' | 'Auto'
  submitDetailType: SubmitDetailType
  /** The time of the last answer, by the server's clock. */
  lastCacheTime: number
  noAnswerCount?: number
  answeredCount?: number
}

/** The device, for the invigilator. */
function clientVersion() {
  const { model, manufacturer } = getDevice()
  const browser = /(?:Edg|Chrome|Firefox|Safari)\/[\d.]+/.exec(navigator.userAgent)
  return model && manufacturer ? `${model}/${manufacturer}` : (browser?.[0] ?? '')
}

/** The error code for an attempt that is over. */
const attemptClosed = 30149

/** Treats this error code like status 2, "handed in elsewhere". Any unknown response is an error. */
async function readAnswer(answer: Promise<HttpResponse<SubmitReply>>): Promise<SubmitReply> {
  const { body } = await answer.catch(failure => {
    if (errorCodeOf(failure) === attemptClosed) return { body: { status: 2 } as SubmitReply }
    throw failure
  })
  if (![1, 2, 3].includes(body?.status)) throw { body }
  return body
}

/**
 * Sends all answers that the server has not accepted yet. An automatic request without new answers is skipped. All
 * hand-ins use this; only status 1 means that the paper was accepted.
 */
export async function submitAnswers(submission: Submission): Promise<SubmitReply | undefined> {
  const { examRecordId, submitType, noAnswerCount, answeredCount } = submission
  const sent = unsentOf(examRecordId)
  if (!sent.length && submitType === 'Auto') return undefined
  const form: HandInForm = {
    ...submission,
    clientVersion: clientVersion(),
    noAnswerCount: noAnswerCount || '',
    answeredCount: answeredCount || '',
    clientType: 2,
    answerRecords: sent.map(([, { questionId, answer, answerImageList }]) => ({
      questionId,
      answer,
      answerImageList,
    })),
  }
  const reply = await readAnswer(postForm(examAPI.submitPape, form))
  if (reply.status !== 2) forgetAccepted(sent)
  if (reply.status === 2 || (submitType === 'Hand' && reply.status === 1)) dropAnswers(examRecordId)
  return reply
}

/**
 * Hands in a paper that can no longer be changed. If some questions were changed meanwhile, it is sent again without the
 * answers to them.
 */
export async function submitForGood(submission: Submission): Promise<SubmitReply> {
  const first = (await submitAnswers(submission))!
  const reply = first.status === 3 ? (await submitAnswers(submission))! : first
  if (reply.status === 3) throw { body: reply }
  return reply
}
