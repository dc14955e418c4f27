import {
  examAPI,
  type AnswerImage,
  type HandInForm,
  type StoredAnswer,
  type SubmitDetailType,
  type SubmitReply,
} from '@/api/exam'
import { fromJson } from '@/commons/device/fromJson'
import { postForm } from '@/commons/http/client'
import { emptyResponseCache } from '@/commons/http/responseCache'
import { answeredOf, answerText, dataModel, type Question } from './questions'

/*
 * An answer lies on the device before it is sent, and stays there until the server has accepted exactly what it reads
 * now. Whatever was lost on the way, the network, a reply or the whole client, the next submission makes up for it.
 */

/** Names and forms under which the phone app and older clients find the answers. */
const unsentKey = 'increment_answers'
const cacheKey = 'answer_records'

interface UnsentAnswer {
  questionId: string
  answer: string
  /** The attempt that it belongs to. */
  sid: string
  answerImageList: AnswerImage[]
}
type Unsent = Record<string, UnsentAnswer>

const unstored = new Map<string, string>()

function store(key: string, value: object) {
  const text = JSON.stringify(value)
  unstored.delete(key)
  try {
    localStorage.setItem(key, text)
  } catch {
    // Replies can be asked for again; answers cannot.
    emptyResponseCache()
    try {
      localStorage.setItem(key, text)
    } catch (error) {
      console.error('answers could not be stored:', error)
      unstored.set(key, text)
    }
  }
}
const read = <T>(key: string, otherwise: T) =>
  fromJson(unstored.get(key) ?? localStorage.getItem(key), otherwise)

const readUnsent = () => read<Unsent>(unsentKey, {})
const ofAttempt = (attemptId: string) =>
  Object.entries(readUnsent()).filter(([, { sid }]) => sid === attemptId)

const isSame = (one: UnsentAnswer | undefined, other: UnsentAnswer) =>
  one?.answer === other.answer &&
  JSON.stringify(one.answerImageList) === JSON.stringify(other.answerImageList)

export const hasUnsent = (attemptId: string) => ofAttempt(attemptId).length > 0

export function keepAnswer(attemptId: string, question: Question) {
  const unsent = readUnsent()
  const before = unsent[question.id]
  // Two exams may hold one question: another attempt's answer moves aside, and is found by its attempt.
  if (before && before.sid !== attemptId) unsent[`${before.sid}-${question.id}`] = before
  unsent[question.id] = {
    questionId: question.id,
    answer: answerText(question),
    sid: attemptId,
    answerImageList: question.answerRecord.answerImageList,
  }
  store(unsentKey, unsent)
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

interface CachedPaper {
  examRecordId: string
  records: (StoredAnswer & { isCheck?: boolean; subs?: StoredAnswer[] })[]
}

/**
 * Puts the answers back into a paper: the server's, over them what it has not heard of yet. Where the server's cannot
 * be read, the device's copy of the paper stands in for them. Answers whether anything was there.
 */
export function restoreAnswers(
  attemptId: string,
  questions: readonly Question[],
  stored: readonly StoredAnswer[] | undefined,
): boolean {
  const cached = read<CachedPaper | undefined>(cacheKey, undefined)
  const copy = cached?.examRecordId === attemptId ? cached.records : []
  const known = stored ?? copy.flatMap(record => record.subs ?? [record])
  const unsent = ofAttempt(attemptId).map(([, answer]) => answer)
  const answers = new Map([...known, ...unsent].map(answer => [answer.questionId, answer]))
  for (const question of answeredOf(questions)) {
    const answer = answers.get(question.id)
    if (answer) question.answerRecord = { ...dataModel(question.type, answer) }
  }
  const toCheck = new Set(copy.filter(({ isCheck }) => isCheck).map(({ questionId }) => questionId))
  for (const question of questions) question.answerRecord.isCheck = toCheck.has(question.id)
  return answers.size > 0
}

/** The device has its own copy of this attempt's paper. */
export const hasCopy = (attemptId: string) =>
  read<CachedPaper | undefined>(cacheKey, undefined)?.examRecordId === attemptId

/** Nothing of an attempt is sent any more: it is over, or was given up. */
export function dropAnswers(attemptId: string) {
  const others = Object.entries(readUnsent()).filter(([, { sid }]) => sid !== attemptId)
  store(unsentKey, Object.fromEntries(others))
  if (hasCopy(attemptId)) localStorage.removeItem(cacheKey)
}

/** Questions that were changed meanwhile are blank again. */
export function dropChanged(attemptId: string, questionIds: readonly string[]) {
  const kept = Object.entries(readUnsent()).filter(
    ([, { sid, questionId }]) => sid !== attemptId || !questionIds.includes(questionId),
  )
  store(unsentKey, Object.fromEntries(kept))
}

export interface Submission {
  examId: string
  examRecordId: string
  submitType: 'Hand' | 'Auto'
  submitDetailType: SubmitDetailType
  noAnswerCount?: number
  answeredCount?: number
}

/** Sends what the server has not accepted yet. An automatic submission without any news sends nothing. */
export async function submitAnswers(submission: Submission): Promise<SubmitReply | undefined> {
  const { examRecordId, submitType, noAnswerCount, answeredCount } = submission
  const sent = ofAttempt(examRecordId)
  if (!sent.length && submitType === 'Auto') return undefined
  const form: HandInForm = {
    ...submission,
    clientVersion: navigator.userAgent.slice(0, 100),
    lastCacheTime: Date.now(),
    noAnswerCount: noAnswerCount || '',
    answeredCount: answeredCount || '',
    clientType: 2,
    answerRecords: sent.map(([, { questionId, answer, answerImageList }]) => ({
      questionId,
      answer,
      answerImageList,
    })),
  }
  const { body } = await postForm<SubmitReply>(examAPI.submitPape, form)
  if (body.status === 1 || body.status === 3) {
    const unsent = readUnsent()
    // What was changed since goes with the next one.
    for (const [key, answer] of sent) if (isSame(unsent[key], answer)) delete unsent[key]
    store(unsentKey, unsent)
  }
  if (body.status === 2 || (submitType === 'Hand' && body.status === 1)) dropAnswers(examRecordId)
  return body
}
