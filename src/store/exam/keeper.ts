import type { StoredAnswer, SubmitDetailType, SubmitReply } from '@/api/exam'
import { forgetUnsent, keepUnsent, keptUnsent, releaseUnsent } from '@/commons/keeping/unsent'
import {
  cachePaper,
  keepUnsentAnswers,
  submitAnswers,
  submitForGood,
  unsentAnswer,
  unsentOf,
} from './answers'
import { countAnswers, type Question } from './questions'

/** The server hears of an answer within this time, and the device of a typed one. */
const saveWithin = 20_000
const keepWithin = 400

export interface KeptAttempt {
  examId: string
  examRecordId: string
  /** Whose answers these are, also after the sign-in has run out. */
  owner: string
  /** When the attempt ends, and the time, both by the server's clock. */
  endTime: () => number
  now: () => number
}

interface Listener {
  /** An automatic save was answered. */
  saved?: (reply: SubmitReply) => void
  /** The first save that succeeds after a failure. */
  savedAgain?: () => void
}

/** When the member last answered an attempt on this device. */
export const lastAnsweredAt = (examRecordId: string, owner: string) =>
  keptUnsent('sendOwedAnswers', examRecordId, owner)?.answeredAt

/**
 * Keeps what is answered: on the device at once, on the server soon after. From its start the attempt is owed: when the
 * client is closed, answers and hand-in go out by themselves once there is a way.
 */
export function answerKeeper(
  { examId, examRecordId, owner, endTime, now }: KeptAttempt,
  questions: readonly Question[],
  stored: readonly StoredAnswer[] = [],
  listener: Listener = {},
) {
  /** What was answered since it was last kept. */
  const fresh = new Set<Question>()
  /** The copy of the whole paper may follow a moment later: a long one would hold up the next tap. */
  let isCopyOld = false
  // Clocks may be set back; a later answer still counts as the later one.
  let answeredAt = Math.max(
    lastAnsweredAt(examRecordId, owner) ?? 0,
    ...stored.map(({ savedAt }) => savedAt ?? 0),
  )
  let dueHandIn: SubmitDetailType | undefined
  let isElsewhere = false
  let isOver = false

  const owe = () =>
    keepUnsent(
      'sendOwedAnswers',
      examRecordId,
      { examId, examRecordId, endTime: endTime(), answeredAt, submitDetailType: dueHandIn, isElsewhere },
      owner,
    )
  owe()

  /** What the server has to hear lies on the device at once. */
  function keepFresh() {
    if (isOver || !fresh.size) return
    answeredAt = Math.max(now(), answeredAt + 1)
    owe()
    keepUnsentAnswers([...fresh].map(question => unsentAnswer(examRecordId, question)))
    fresh.clear()
    isCopyOld = true
  }

  let keeping: ReturnType<typeof setTimeout> | undefined
  const keepSoon = () => (keeping ??= setTimeout(keep, keepWithin))
  function keep() {
    clearTimeout(keeping)
    keeping = undefined
    keepFresh()
    if (isOver || !isCopyOld) return
    isCopyOld = false
    cachePaper(examRecordId, questions)
  }

  function end() {
    isOver = true
    clearTimeout(saving)
    forgetUnsent('sendOwedAnswers', examRecordId, owner)
  }

  /** Answers nothing where the attempt was over before the reply came. */
  async function submit(
    submitType: 'Hand' | 'Auto',
    submitDetailType: SubmitDetailType,
    send: typeof submitAnswers = submitAnswers,
  ) {
    keep()
    const { unAnswerNum, answerNum } = countAnswers(questions)
    try {
      const reply = await send({
        examId,
        examRecordId,
        submitType,
        submitDetailType,
        lastCacheTime: answeredAt,
        noAnswerCount: unAnswerNum,
        answeredCount: answerNum,
      })
      if (isOver) return undefined
      if (reply?.status === 2 || (submitType === 'Hand' && reply?.status === 1)) end()
      return reply
    } catch (failure) {
      if (isOver) return undefined
      throw failure
    }
  }

  /** A hand-in that has to happen, whenever there is a way. */
  function oweHandIn(detail: SubmitDetailType) {
    dueHandIn = detail
    owe()
  }

  let saving: ReturnType<typeof setTimeout> | undefined
  let isSaving = false
  let hasFailed = false
  function saveSoon() {
    if (!isOver) saving ??= setTimeout(save, saveWithin)
  }
  /** One at a time. What was answered meanwhile goes with the next one. */
  async function save() {
    clearTimeout(saving)
    saving = undefined
    if (isOver || isSaving) return
    isSaving = true
    try {
      const reply = await submit('Auto', 1)
      if (!reply) return
      if (hasFailed) listener.savedAgain?.()
      hasFailed = false
      listener.saved?.(reply)
    } catch {
      hasFailed = true
    } finally {
      isSaving = false
      if (unsentOf(examRecordId).length) saveSoon()
    }
  }

  return {
    /** A choice is kept at once. */
    answered(question: Question) {
      fresh.add(question)
      keepFresh()
      keepSoon()
      saveSoon()
    },
    typed(question: Question) {
      fresh.add(question)
      keepSoon()
      saveSoon()
    },
    marked() {
      isCopyOld = true
      keep()
    },
    keep,
    save,
    handIn: (detail: SubmitDetailType) => submit('Hand', detail),
    /** The same where the member cannot answer anew. */
    handInForGood(detail: SubmitDetailType) {
      // Whoever leaves before the answer has come does not keep the paper open.
      oweHandIn(detail)
      return submit('Hand', detail, submitForGood)
    },
    oweHandIn,
    /** The exam goes on on another device: that one will hand it in. */
    passOn() {
      isElsewhere = true
      owe()
    },
    /** The attempt's end was moved. */
    endMoved: owe,
    /** The page goes; what is owed stays so. */
    stop() {
      keep()
      clearTimeout(saving)
      if (!isOver) releaseUnsent('sendOwedAnswers', examRecordId)
      isOver = true
    },
  }
}
export type AnswerKeeper = ReturnType<typeof answerKeeper>
