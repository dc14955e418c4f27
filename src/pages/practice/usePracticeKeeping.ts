import { watch } from 'vue'
import { onBeforeRouteLeave } from 'vue-router'
import type { PracticeSource } from '@/api/practice'
import { whileBusy } from '@/commons/feedback/busy'
import { ask } from '@/commons/feedback/dialogs'
import { failureText, showFailure } from '@/commons/feedback/failure'
import { sendOnce } from '@/commons/keeping/sendOnce'
import { leavesToSignIn, memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { followApp } from '@/commons/shell/followApp'
import { t } from '@/commons/texts/i18n'
import { createLine } from '@/commons/utils/inTurn'
import { useStopwatch } from '@/commons/utils/useStopwatch'
import type { RunningPractice } from '@/store/practice'
import { countAnswers, handInForm, progressForm } from '@/store/practice/judging'
import { keepResult } from '@/store/practice/results'
import { useStore } from '@/store/useStore'

/**
 * Keeps a practice on the server: after each answer, when the member turns away, and when the network is back. Whoever
 * comes back, also on another device, goes on where they were.
 */
export function usePracticeKeeping(
  practice: RunningPractice,
  from: PracticeSource,
  currentIndex: () => number,
) {
  const { dispatch } = useStore()
  const stopwatch = useStopwatch()
  stopwatch.setTime((practice.time ?? 0) * 1000)
  stopwatch.start()
  const seconds = () => Math.floor(stopwatch.getRest() / 1000)
  let isOver = false

  // An older state must not arrive after a newer one.
  const inTurn = createLine()
  const save = () =>
    inTurn(async () => {
      if (isOver) return
      const { success } = await dispatch(
        'saveOnExitSubmit',
        progressForm(practice, currentIndex(), seconds()),
      )
      if (!success) throw new Error('The progress was not accepted')
    })
  const saveQuietly = () => save().catch(error => console.log('practice progress:', error))

  followApp({
    pause() {
      stopwatch.pause()
      void saveQuietly()
    },
    resume: () => stopwatch.start(),
  })
  watch(
    () => rootVm.isConnectNetwork,
    isConnected => void (isConnected && saveQuietly()),
  )

  onBeforeRouteLeave(async to => {
    if (isOver || leavesToSignIn(to)) return true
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
    const { practiceId, practiceName, paper } = practice
    const action = from === 'list' ? 'practiceSubmit' : 'practiceSubmitError'
    try {
      await whileBusy(() =>
        sendOnce(`practice/${from}/${practiceId}`, handInForm(practice), form => dispatch(action, form)),
      )
    } catch (failure) {
      return showFailure(failure, t('lkh.104026'))
    }
    isOver = true
    const spent = seconds()
    keepResult({
      practiceId,
      practiceName,
      memberId: memberId(),
      questionsList: paper.questions,
      totalNum: paper.questions.length,
      ...countAnswers(paper.questions),
      hour: Math.floor(spent / 3600),
      minute: Math.floor(spent / 60) % 60,
      second: spent % 60,
    })
    const params = { from, qId: practiceId, uId: memberId() }
    return rootVm.$router.replace({ name: 'exam-practice-result', params })
  }

  return { saveQuietly, handIn }
}
