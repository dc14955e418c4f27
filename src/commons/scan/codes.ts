import { tell } from '../feedback/dialogs'
import { showFailure } from '../feedback/failure'
import { toast } from '../feedback/toast'
import { isRefusal } from '../keeping/sendOnce'
import { rootVm } from '../rootView'
import { t } from '../texts/i18n'

/** Codes that open no item: class sign-ins, arrivals and lotteries. The store actions show the errors. */
const say = (key: string) => tell({ message: t(key) })

export async function takeLottery(activityId: string) {
  const { commit, dispatch } = rootVm.$store
  commit('MASK')
  try {
    await dispatch('homeGetLottery', { activityId })
    toast(t('lkh.213528616594706432'))
  } catch (failure) {
    showFailure(failure, t('lkh.202423'))
  } finally {
    commit('UNMASK')
  }
}

export interface ClassSignIn {
  signId: string
  classId: string
  timeStamp?: string
}

/** Returns false if the platform may not have got the request. It is safe to send it again. */
export async function signInToClass({ signId, classId, timeStamp = '' }: ClassSignIn) {
  let isHeard = true
  const cb = (failure: unknown, result?: { id?: string }) => {
    if (failure) isHeard = isRefusal(failure)
    else if (result?.id) void say('lkh.105126')
    else toast(t('lkh.101931'))
  }
  await rootVm.$store.dispatch('qrSign', { signId, classId, timeStamp, vm: rootVm, cb })
  return isHeard
}

/** The same for an arrival at a class. */
export async function reportArrival(classId: string) {
  let isHeard = true
  const cb = (failure: unknown, status?: number) => {
    if (failure) isHeard = isRefusal(failure)
    else void say(Number(status) === 1 ? 'lkh.101932' : 'lkh.101933')
  }
  await rootVm.$store.dispatch('qrReport', { classId, vm: rootVm, cb })
  return isHeard
}
