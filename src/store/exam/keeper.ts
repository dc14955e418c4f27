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

/** Milliseconds until an answer is sent to the server, and until typed text is saved on the device. */
const saveWithin = 20_000
const keepWithin = 400

export interface KeptAttempt {
  examId: string
  examRecordId: string
  /** The member who answers, also after the sign-in has expired. */
  owner: string
  /** The end of the attempt and the current time, both by the server's clock. */
  endTime: () => number
  now: () => number
}

interface Listener {
  /** Called after each automatic save. */
  saved?: (reply: SubmitReply) => void
  /** Called after the first successful save that follows an error. */
  savedAgain?: () => void
}

/** The time of the member's last answer to an attempt on this device. */
export const lastAnsweredAt = (examRecordId: string, owner: string) =>
  keptUnsent('sendOwedAnswers', examRecordId, owner)?.answeredAt

/**
 * Saves answers on the device at once, and on the server soon after. The attempt is in the outbox from the start: if the
 * client is closed, its answers are sent, and the paper is handed in, as soon as there is a network.
 */
export function answerKeeper(
  { examId, examRecordId, owner, endTime, now }: KeptAttempt,
  questions: readonly Question[],
  stored: readonly StoredAnswer[] = [],
  listener: Listener = {},
) {
  /** Questions that were answered but not saved yet. */
  const fresh = new Set<Question>()
  /** Whether the copy of the whole paper is stale. It is saved with a delay, as a long paper would block the next tap. */
  let isCopyOld = false
  // The clock may be set back, but a later answer still needs a later time.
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

  /** Saves the changed answers on the device. */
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

  /** Returns `undefined` if the attempt was over before the response arrived. */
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

  /** Puts the hand-in into the outbox, so that it is sent in any case. */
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
  /** Only one request at a time. Later answers are sent with the next one. */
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
    /** For a choice, which is saved at once. Typed text is saved after a pause. */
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
    /** The same if the member cannot change the answers any more. */
    handInForGood(detail: SubmitDetailType) {
      // In the outbox first: the member may close the client before the response.
      oweHandIn(detail)
      return submit('Hand', detail, submitForGood)
    },
    oweHandIn,
    /** The member continues on another device, which will hand the exam in. */
    passOn() {
      isElsewhere = true
      owe()
    },
    /** The invigilator has changed the end of the attempt. */
    endMoved: owe,
    /** The page is closed. The client sends what is still in the outbox. */
    stop() {
      keep()
      clearTimeout(saving)
      if (!isOver) releaseUnsent('sendOwedAnswers', examRecordId)
      isOver = true
    },
  }
}
export type AnswerKeeper = ReturnType<typeof answerKeeper>
