/*
 * Opens the invigilator's socket for one attempt and turns its commands into a new end time on the
 * exam record or calls to the page's handlers. It connects at once and again when the network
 * returns. The surrounding scope closes the connection when it is disposed, and the caller can do
 * so earlier through what is returned.
 */
import { tryOnScopeDispose } from '@vueuse/core'
import { watch } from 'vue'
import type { ExamPaper } from '@/api/exam'
import { toast } from '@/commons/feedback/toast'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { examInvigilationSocket } from '@/store/exam/invigilation'
import { useStore } from '@/store/useStore'

/** The number between a command's name and its "#". */
const amountOf = (text: string) => parseInt(text.split('_')[1] ?? '', 10) || 0

interface Answers {
  /** The end of the attempt was moved. */
  endMoved: () => void
  collect: () => void
  takenOver: () => void
  /** A member who had to wait may go on. */
  goOn: () => void
}

/** Does what the invigilator says, at once. */
export function useInvigilation(exam: ExamPaper, { endMoved, collect, takenOver, goOn }: Answers) {
  const { state } = useStore()
  const { examRecord } = exam
  const connect = () =>
    examInvigilationSocket.connect(
      { id: exam.id, auth: state.login.authorization, userId: memberId() },
      {
        submitPaper: collect,
        mutipleClientLogin: takenOver,
        timeExpand(text) {
          const minutes = amountOf(text)
          // The sum is cut to a whole second: 5 minutes added to 1,000,400 give 1,300,000.
          examRecord.endTime = new Date(examRecord.endTime + minutes * 60_000).setMilliseconds(0)
          endMoved()
          toast(t('lkh.1074223', [undefined, minutes]))
        },
        resume(text) {
          // The amount counts seconds here, not minutes: 90 adds 90,000 ms, and a command without
          // a number adds nothing.
          examRecord.endTime += amountOf(text) * 1000
          endMoved()
          goOn()
        },
      },
    )
  connect()
  watch(
    () => rootVm.isConnectNetwork,
    isConnected => isConnected && connect(),
  )
  tryOnScopeDispose(examInvigilationSocket.disconnect)
  return { disconnect: examInvigilationSocket.disconnect }
}
