import type { LocationQuery } from 'vue-router'
import { signInFirst } from '@/commons/member/signInFirst'
import { rootVm } from '@/commons/rootView'
import { reportArrival, signInToClass, takeLottery } from '@/commons/scan/codes'

/** The way back to a scanned address, and a reload, must not take its code again. */
function isTaken() {
  const { codeTaken = false, ...state } = history.state ?? {}
  if (!codeTaken) history.replaceState({ ...state, codeTaken: true }, '')
  return codeTaken
}

/** What scanned addresses bring along. */
export const codesOf = ({ lotteryId, signId, baodao, classId, timeStamp }: LocationQuery) => ({
  lotteryId,
  signId,
  baodao,
  classId,
  timeStamp,
})

/** Runs what a scanned address asks of the home page: the first of lottery, class sign-in and arrival. */
export function checkQr(query: LocationQuery) {
  const value = (name: string) => (query[name] ? String(query[name]) : '')
  if (!['lotteryId', 'signId', 'baodao'].some(value) || isTaken()) return undefined
  if (!rootVm.isLogin) return signInFirst()
  const classId = value('classId')
  if (value('lotteryId')) return takeLottery(value('lotteryId'))
  if (value('signId'))
    return signInToClass({ signId: value('signId'), classId, timeStamp: value('timeStamp') })
  return value('baodao') ? reportArrival(classId) : undefined
}
