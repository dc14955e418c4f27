import { watch } from 'vue'
import type { ExamPaper } from '@/api/exam'
import { dropInTab, keepInTab, readInTab } from '@/commons/device/keepCopy'
import { isPicking } from '@/commons/media/picker'
import { memberId } from '@/commons/member/signedIn'
import { followApp } from '@/commons/shell/followApp'
import { t } from '@/commons/texts/i18n'
import { useStore } from '@/store/useStore'
import type { ShowBox } from './usePageBox'

interface Limits {
  show: ShowBox
  /** Nothing counts while the exam waits or is over. */
  counts: () => boolean
  /** The member has left too often. */
  over: () => void
}

/** Tells a client that was closed in the background that its member had left. */
const awayKey = (examId: string) => `exam.switch.times.isback${examId}-${memberId()}`
/** A new attempt begins with none of the one before. */
export const forgetDeparture = (examId: string) => dropInTab(awayKey(examId))

/** A member may leave the page a few times only. Each return is counted; after the last one the paper is taken. */
export function useSwitchLimit(exam: ExamPaper, { show, counts, over }: Limits): { left(): void } {
  const { allowSwitchTimes: allowed, examRecord } = exam
  if (allowed === undefined || allowed === null) return { left() {} }
  const { state, commit, dispatch } = useStore()
  let switched = examRecord.switchTimes ?? 0

  const report = (times: number) =>
    dispatch('setSwitchScreen', { examRecordId: examRecord.id, examId: exam.id, times }).catch(
      () => undefined,
    )

  /** Two returns soon after each other are two: the later one is counted from the earlier one's answer. */
  let counted = Promise.resolve()
  function returned() {
    forgetDeparture(exam.id)
    if (state.exam.isIgnoreSwitch) return commit('SET_IS_IGNORE_SWITCH', false)
    counted = counted.then(count)
  }

  async function count() {
    if (!counts()) return
    if (switched >= allowed!) {
      void report(allowed!)
      return over()
    }
    const reply = await report(switched + 1)
    if (!reply) return
    switched = Math.trunc(Number(reply.data?.status)) || 0
    const left = allowed! - switched
    if (left > 0 && counts()) void show({ message: t('lkh.1072909', [undefined, left]) })
  }

  // The camera and the file chooser take the member away as well.
  watch(isPicking, isOpen => commit('SET_IS_IGNORE_SWITCH', isOpen), { flush: 'sync' })
  const left = () => {
    if (counts() && !state.exam.isIgnoreSwitch) keepInTab(awayKey(exam.id), '1')
  }
  followApp({ pause: left, resume: returned })
  if (readInTab(awayKey(exam.id))) returned()
  return {
    /** The member leaves for another page of the client: the next opening counts it. */
    left,
  }
}
