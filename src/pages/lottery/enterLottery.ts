import { shallowRef } from 'vue'
import { START_LOCATION, type RouteLocationNormalized } from 'vue-router'
import type { LotteryInfo } from '@/api/lottery'
import { tell } from '@/commons/feedback/dialogs'
import { reasonOf } from '@/commons/feedback/failure'
import { rootVm } from '@/commons/rootView'

/** The activity that the draw page opens with. */
export const entered = shallowRef<LotteryInfo>()

export const loadLottery = ({ params }: Pick<RouteLocationNormalized, 'params'>) =>
  rootVm.$store.dispatch('getLotteryInfo', { moduleType: String(params.type), id: String(params.id) })

/** A lottery that cannot be opened says why, and the member stays where they were, or begins at home. */
export async function enterLottery(to: RouteLocationNormalized, from: RouteLocationNormalized) {
  try {
    entered.value = await loadLottery(to)
    return true
  } catch (failure) {
    void tell({ message: reasonOf(failure) })
    return from === START_LOCATION ? '/home' : false
  }
}
