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
 * An answer lies on the device before it is sent, and stays there until the server has accepted exactly what it reads
 * now. Whatever was lost on the way, the network, a reply or the whole client, the next submission makes up for it.
 */

/** Names and forms under which the phone app and older clients find the answers. */
const unsentKey = 'increment_answers'
const cacheKey = 'answer_records'

export interface UnsentAnswer {
  questionId: string
  answer: string
  /** The attempt that it belongs to. */
  sid: string
  answerImageList: AnswerImage[]
  /** A marker's mark, points times 100, and what it is for. */
  markpaper?: string
  type?: QuestionType
}

const read = <T>(key: string, otherwise: T) => fromJson(readText(key), otherwise)
const store = (key: string, value: object) => writeText(key, JSON.stringify(value))

const readUnsent = () => read<Record<string, UnsentAnswer>>(unsentKey, {})
export const unsentOf = (attemptId: string) =>
  Object.entries(readUnsent()).filter(([, { sid }]) => sid === attemptId)

/** Two exams may hold one question: the answer of another attempt moves aside, and is found by its attempt. */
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

/** Takes out what was accepted. What was changed since stays, and goes with the next submission. */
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

/** The whole paper as it stands, with the marks for a second look, which the server does not keep. */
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
    subs: question.subs?.map((sub, place) => ({
      questionId: sub.id,
      parentId: question.id,
      answer: answerText(sub),
      answerImageList: sub.answerRecord.answerImageList,
      index: place,
      type: sub.type,
      order: sub.order || place,
    })),
  }))
  store(cacheKey, { examRecordId: attemptId, records, lastCacheTime: Date.now() })
}

function cachedAnswers(attemptId: string): CachedAnswer[] | undefined {
  const cached = read<CachedPaper | undefined>(cacheKey, undefined)
  return cached?.examRecordId === attemptId ? cached.records : undefined
}

/** The device has its own copy of this attempt's paper. */
export const hasCopy = (attemptId: string) => cachedAnswers(attemptId) !== undefined

/**
 * Puts the answers back into a paper: the server's, over them what it has not heard of yet. Where the server's cannot
 * be read, the device's copy of the paper stands in for them. Answers whether anything was there.
 *
 * `answeredAt`: when this device was last answered on. What the server has heard since came from another one.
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

/** Where the phone app and older clients find at which questions a face is still to be checked. */
export const faceChecksKey = (attemptId: string) => `app.exam.face.index.list-${attemptId}-${memberId()}`

/** Nothing of an attempt is sent any more: it is over. */
function dropAnswers(attemptId: string) {
  removeText(faceChecksKey(attemptId))
  forgetAccepted(unsentOf(attemptId))
  if (hasCopy(attemptId)) removeText(cacheKey)
}

/** Questions that were changed meanwhile are blank again. */
export const dropChanged = (attemptId: string, questionIds: readonly string[]) =>
  forgetAccepted(unsentOf(attemptId).filter(([, { questionId }]) => questionIds.includes(questionId)))

export interface Submission {
  examId: string
  examRecordId: string
  submitType: 'Hand' | 'Auto'
  submitDetailType: SubmitDetailType
  /** When the last of the answers was given, by the server's clock. */
  lastCacheTime: number
  noAnswerCount?: number
  answeredCount?: number
}

/** What the answers were given on: for the invigilator. */
function clientVersion() {
  const { model, manufacturer } = getDevice()
  const browser = /(?:Edg|Chrome|Firefox|Safari)\/[\d.]+/.exec(navigator.userAgent)
  return model && manufacturer ? `${model}/${manufacturer}` : (browser?.[0] ?? '')
}

/** The platform takes nothing more for this attempt. */
const attemptClosed = 30149

/** A refusal that says so is the same answer as "handed in elsewhere". Whatever else is no known answer is a failure. */
async function readAnswer(answer: Promise<HttpResponse<SubmitReply>>): Promise<SubmitReply> {
  const { body } = await answer.catch(failure => {
    if (errorCodeOf(failure) === attemptClosed) return { body: { status: 2 } as SubmitReply }
    throw failure
  })
  if (![1, 2, 3].includes(body?.status)) throw { body }
  return body
}

/**
 * Sends what the server has not accepted yet. An automatic submission without any news sends nothing. Every hand-in goes
 * this way: only an answer 1 says that the paper was taken.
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
 * A hand-in where nobody can answer anew: it goes once more without the answers to questions that were changed. What is
 * not taken then either is a failure.
 */
export async function submitForGood(submission: Submission): Promise<SubmitReply> {
  const first = (await submitAnswers(submission))!
  const reply = first.status === 3 ? (await submitAnswers(submission))! : first
  if (reply.status === 3) throw { body: reply }
  return reply
}
