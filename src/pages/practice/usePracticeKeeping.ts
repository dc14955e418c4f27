import { useEventListener } from '@vueuse/core'
import { watch, type Ref } from 'vue'
import { onBeforeRouteLeave } from 'vue-router'
import type { PracticeQuestion, PracticeSource } from '@/api/practice'
import { whileBusy } from '@/commons/feedback/busy'
import { ask } from '@/commons/feedback/dialogs'
import { failureText, showFailure } from '@/commons/feedback/failure'
import { changesOver, type Fields } from '@/commons/keeping/changes'
import { sendOnce } from '@/commons/keeping/sendOnce'
import { onDevice } from '@/commons/keeping/useKeptText'
import { wantsToGoOn } from '@/commons/keeping/wantsToGoOn'
import { isLedAway, memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { followApp } from '@/commons/shell/followApp'
import { t } from '@/commons/texts/i18n'
import { isSame } from '@/commons/utils/copyOf'
import { createLine } from '@/commons/utils/inTurn'
import { stopwatchStates, useStopwatch } from '@/commons/utils/useStopwatch'
import type { RunningPractice } from '@/store/practice'
import { countAnswers, handInForm, judge, progressForm } from '@/store/practice/judging'
import { keepResult } from '@/store/practice/results'
import { useStore } from '@/store/useStore'

/** Nobody answers here, elsewhere and here again within so many milliseconds. */
const aWhile = 60_000

interface Unsaved {
  attempt: string
  /** The platform had no answer of it yet: it begins such an attempt anew each time. */
  isNew: boolean
  /** Answer and mark, by question. */
  answers: Record<string, [answer: string, isFavorite: 0 | 1]>
  /** The place of the question that showed. */
  place: number
  /** Seconds. */
  time: number
  /** What the platform had then, and what was sent to it since, as that may have arrived without an answer. */
  madeFrom?: Fields[]
}

/** Answers, marks and the place, each by itself: others of them may have changed on another device. */
const fieldsOf = (answers: Unsaved['answers'], place = 0): Fields =>
  Object.fromEntries([
    ['place', place],
    ...Object.entries(answers).flatMap(([id, [answer, isFavorite]]) => [
      [`answer ${id}`, answer],
      [`mark ${id}`, isFavorite],
    ]),
  ])

/**
 * Keeps a practice on the server: after each answer, when the member turns away, and when the network is back. Whoever
 * comes back, also on another device, goes on where they were.
 */
export function usePracticeKeeping(
  practice: RunningPractice,
  from: PracticeSource,
  /** The place of the question that shows. */
  active: Ref<number>,
) {
  const { dispatch } = useStore()
  const stopwatch = useStopwatch()
  stopwatch.setTime((practice.time ?? 0) * 1000)
  stopwatch.start()
  const seconds = () => Math.floor(stopwatch.getRest() / 1000)
  let isOver = false

  /** What was answered and marked, by question: as this page and the platform last agreed. */
  const answered = ({ paper }: RunningPractice): Unsaved['answers'] =>
    Object.fromEntries(
      paper.questions.map(one => [one.originalQuestionId, [one.answer ?? '', one.isFavorite || 0]]),
    )
  let agreed = answered(practice)
  let agreedAt = Date.now()
  let sent: Fields = {}
  const agreedPlace = () => (practice.currentIndex ?? 1) - 1
  function agree(state: typeof agreed) {
    agreed = state
    agreedAt = Date.now()
  }
  const hasRested = () => Date.now() - agreedAt > aWhile
  const isOwn = ({ originalQuestionId: id }: PracticeQuestion, here: typeof agreed) =>
    !isSame(here[id], agreed[id])

  /** What the platform does not have yet outlives the client on this device, as long as its attempt goes on. */
  const writer = memberId()
  const place = `practice/${from}/${practice.practiceId}`
  const isNew = () => practice.currentIndex === undefined
  let isAsking = false
  function keep() {
    if (isAsking) return
    const here = answered(practice)
    const own = practice.paper.questions.filter(question => isOwn(question, here))
    const answers = Object.fromEntries(own.map(({ originalQuestionId: id }) => [id, here[id]!]))
    const unsaved: Unsaved = {
      attempt: practice.id,
      isNew: isNew(),
      answers,
      place: active.value,
      time: seconds(),
      madeFrom: [fieldsOf(agreed, agreedPlace()), sent],
    }
    onDevice.write(writer, place, own.length && !isOver ? unsaved : undefined)
  }
  function goOnWith(unsaved: Unsaved) {
    const { questions } = practice.paper
    const mine = fieldsOf(unsaved.answers, unsaved.place)
    const { changes } = changesOver(fieldsOf(agreed, agreedPlace()), mine, unsaved.madeFrom)
    for (const question of questions) {
      const answer = changes[`answer ${question.originalQuestionId}`]
      const isFavorite = changes[`mark ${question.originalQuestionId}`]
      if (answer && !question.answer) judge(question, String(answer).split(','))
      if (isFavorite !== undefined) question.isFavorite = isFavorite as 0 | 1
    }
    active.value = Math.min(Number(changes.place ?? active.value), questions.length - 1)
    stopwatch.setTime(Math.max(unsaved.time, seconds()) * 1000)
    stopwatch.start()
  }

  /** Whether the practice went on at another device, from where it goes on here, too. */
  async function catchUp(withinAttempt = false) {
    const newest = await dispatch('getPracticeDetail', { practiceId: practice.practiceId, from })
    if (!newest || isSame(answered(newest), agreed)) return false
    if (withinAttempt && newest.id !== practice.id) return false
    const here = answered(practice)
    const own = practice.paper.questions.filter(question => isOwn(question, here))
    agree(answered(newest))
    Object.assign(practice, newest)
    for (const question of practice.paper.questions) {
      const changed = own.find(one => one.originalQuestionId === question.originalQuestionId)
      Object.assign(question, changed, { id: question.id })
    }
    if (!own.length) active.value = newest.currentIndex! - 1
    const isRunning = stopwatch.state.value === stopwatchStates.running
    stopwatch.setTime(newest.time! * 1000)
    if (isRunning) stopwatch.start()
    return true
  }

  // An older state must not arrive after a newer one.
  const inTurn = createLine()
  const save = () =>
    inTurn(async () => {
      if (isOver) return
      // Nobody takes back what they have answered on another device while this page stood open.
      const hasMoved = (hasRested() || isSame(answered(practice), agreed)) && (await catchUp())
      const state = answered(practice)
      if (hasMoved && isSame(state, agreed)) return
      sent = fieldsOf(state, active.value)
      const { success } = await dispatch(
        'saveOnExitSubmit',
        progressForm(practice, active.value + 1, seconds()),
      )
      if (!success) throw new Error('The progress was not accepted')
      practice.currentIndex = active.value + 1
      agree(state)
      keep()
    })
  const quietly = (work: () => Promise<unknown>) =>
    work().catch(error => console.log('practice progress:', error))
  function saveQuietly() {
    keep()
    return quietly(save)
  }

  const unsaved: Unsaved | undefined = onDevice.read(writer, place)
  if (unsaved?.attempt === practice.id) goOnWith(unsaved)
  else if (unsaved?.isNew && isNew())
    // The platform never heard of that attempt: the member may have handed in another one since.
    void inTurn(async () => {
      isAsking = true
      const isWanted = await wantsToGoOn()
      isAsking = false
      if (isWanted) goOnWith(unsaved)
      keep()
    })
  // An attempt that the platform knows is told from the next one, whatever gets lost later.
  if (isNew()) void quietly(save)
  useEventListener(window, 'pagehide', keep)
  followApp({
    pause() {
      stopwatch.pause()
      void saveQuietly()
    },
    resume() {
      stopwatch.start()
      void quietly(() => inTurn(() => catchUp()))
    },
  })
  watch(
    () => rootVm.isConnectNetwork,
    isConnected => void (isConnected && quietly(() => inTurn(() => catchUp()).then(save))),
  )

  onBeforeRouteLeave(async to => {
    if (isOver || isLedAway(to)) return true
    try {
      await whileBusy(save)
      return true
    } catch (failure) {
      return ask({
        message: `${failureText(failure) || t('lkh.103698')}\n${t('lkh.client.practice.leaveUnsaved')}`,
      })
    }
  })

  async function handIn() {
    const { practiceId, practiceName } = practice
    const action = from === 'list' ? 'practiceSubmit' : 'practiceSubmitError'
    try {
      await whileBusy(() =>
        inTurn(async () => {
          // Nobody means to hand in the next attempt, which may have begun elsewhere.
          if (hasRested()) await quietly(() => catchUp(true))
          await sendOnce(`practice/${from}/${practiceId}`, handInForm(practice), form =>
            dispatch(action, form),
          )
          isOver = true
          keep()
        }),
      )
    } catch (failure) {
      return showFailure(failure, t('lkh.104026'))
    }
    const { questions } = practice.paper
    const spent = seconds()
    keepResult({
      practiceId,
      practiceName,
      memberId: memberId(),
      questionsList: questions,
      totalNum: questions.length,
      ...countAnswers(questions),
      hour: Math.floor(spent / 3600),
      minute: Math.floor(spent / 60) % 60,
      second: spent % 60,
    })
    const params = { from, qId: practiceId, uId: memberId() }
    return rootVm.$router.replace({ name: 'exam-practice-result', params })
  }

  return { saveQuietly, handIn }
}
