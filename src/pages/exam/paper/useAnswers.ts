import { tryOnScopeDispose, useEventListener } from '@vueuse/core'
import { watch } from 'vue'
import { rootVm } from '@/commons/rootView'
import { followApp } from '@/commons/shell/followApp'
import { answerKeeper } from '@/store/exam/keeper'
import { answeredOf } from '@/store/exam/questions'

/** The keeper of a page's answers: it also keeps and saves when the member turns away or the network is back. */
export function useAnswers(...paper: Parameters<typeof answerKeeper>) {
  const keeper = answerKeeper(...paper)
  useEventListener(document, 'focusout', () => keeper.keep())
  useEventListener(window, 'pagehide', () => keeper.keep())
  const [, questions] = paper
  for (const question of answeredOf(questions))
    watch(
      () => question.answerRecord.answerImageList,
      () => keeper.answered(question),
      { flush: 'sync' },
    )
  followApp({ pause: () => void keeper.save() })
  watch(
    () => rootVm.isConnectNetwork,
    isConnected => isConnected && void keeper.save(),
  )
  tryOnScopeDispose(keeper.stop)
  return keeper
}
