import { tell } from '../feedback/dialogs'
import { showFailure } from '../feedback/failure'
import { toast } from '../feedback/toast'
import { rootVm } from '../rootView'
import { t } from '../texts/i18n'

/** What codes do that open no item: class sign-ins, arrivals and lotteries. Failures are told by the actions. */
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

export function signInToClass({ signId, classId, timeStamp = '' }: ClassSignIn) {
  const cb = (error: unknown, result?: { id?: string }) => {
    if (error) return
    if (result?.id) void say('lkh.105126')
    else toast(t('lkh.101931'))
  }
  return rootVm.$store.dispatch('qrSign', { signId, classId, timeStamp, vm: rootVm, cb })
}

export function reportArrival(classId: string) {
  const cb = (error: unknown, status?: number) => {
    if (!error) void say(Number(status) === 1 ? 'lkh.101932' : 'lkh.101933')
  }
  return rootVm.$store.dispatch('qrReport', { classId, vm: rootVm, cb })
}
