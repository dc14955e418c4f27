import type { RouteLocationNormalized } from 'vue-router'
import type { GameQuestion } from '@/api/game'
import { whileBusy } from '@/commons/feedback/busy'
import { tell } from '@/commons/feedback/dialogs'
import { failureText } from '@/commons/feedback/failure'
import { rootVm } from '@/commons/rootView'

let questions: GameQuestion[] = []
/** Of the game that was asked for last. */
export const reviewedQuestions = () => questions

/** The answers load before their page opens: where there are none, the member stays. */
export async function enterReview({ params }: RouteLocationNormalized, from: RouteLocationNormalized) {
  const gameRecordId = String(params.gameId)
  try {
    const { paper } = await whileBusy(() => rootVm.$store.dispatch('gameReview', { gameRecordId }))
    questions = paper?.questions ?? []
    return true
  } catch (failure) {
    const message = failureText(failure)
    if (message) void tell({ message })
    return from.matched.length ? false : { name: 'game' }
  }
}
