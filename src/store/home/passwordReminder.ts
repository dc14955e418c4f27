/*
 * Asks the server whether the member's password is weak or too old and shows a dialog if so.
 * Agreeing leads to the page for a new password; putting it off is reported to the server and,
 * depending on the case, followed by a toast or a second dialog. A flag in the home state keeps
 * two requests from running at the same time.
 */
import { homeAPI, type Reminder } from '@/api/home'
import { openBox } from '@/commons/feedback/dialogs'
import { showFailure } from '@/commons/feedback/failure'
import { postForm, request } from '@/commons/http/client'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/feedback/toast'
import type { Context } from '../types'
import type { HomeState } from './state'

/**
 * Level 1 is a reminder that can wait, level 2 one that cannot. Anything else, also a missing
 * level, means nothing is due.
 */
const isDue = (level?: number) => level === 1 || level === 2

/** The reminder's text, and whether the member may postpone it. */
function reminderOf({ psdStrengthLevelTips: strength, psdPeriodicityTips }: Reminder, isInitial = false) {
  // The server may send null here; the empty object then makes `level` undefined, so no period is
  // due.
  const period = psdPeriodicityTips ?? {}
  if (!isDue(strength) && !isDue(period.level)) return undefined
  if (isInitial) {
    const message = ['lkh.216769582776586240', 'lkh.216769884468678656']
      .map(key => t(key))
      .join(`${t('lkh.client.mark.comma')}\n`)
    return { message, mayPutOff: strength !== 2 }
  }
  // Age goes before weakness. If both are due, the member first reads about the age, and the weak
  // password is dealt with after the dialog.
  if (isDue(period.level)) {
    const key = period.unit === 0 ? 'lkh.216770476687626240' : 'lkh.216770793403715584'
    return { message: t(key, [0, period.cycle]), mayPutOff: period.level === 1 }
  }
  return { message: t('lkh.216772825585946624'), mayPutOff: strength === 1 }
}

/** Resolves to true if the member wants to change the password. */
async function remind(message: string, mayPutOff: boolean) {
  const changesNow = await openBox({
    message,
    confirm: t('lkh.216773737255669760'),
    cancel: mayPutOff ? t('lkh.216772665187373056') : undefined,
  }).answer
  if (changesNow) rootVm.$router.push('/resetPass')
  return changesNow
}

/**
 * A failed report is swallowed, so the toast or second dialog still follows.
 */
const reportPutOff = (type: 1 | 2) => postForm(homeAPI.cancelPswupdateWindow, { type }).catch(() => undefined)

/** Reminds the member to change a weak or old password. */
export async function getPswUpdateWindow(
  { state, rootState, commit }: Context<HomeState>,
  isInitial = rootState.sys.settingData.currentUser?.initSetting === 1,
): Promise<void> {
  if (state.pswUpdatePopShow || !rootState.login.isLogin) return
  // Raised before the first `await`, so a second call made meanwhile already sees it. The
  // `finally` lowers it after a failure too; otherwise no later reminder could appear.
  commit('PSW_UPDATE_POP_SHOW', true)
  let reminder: Reminder
  try {
    reminder = (await request(homeAPI.pswUpdateWindow, { params: { clientType: 1 } })).body
  } catch (failure) {
    // The member did not ask for this, so a network error is not shown.
    showFailure(failure, '')
    return
  } finally {
    commit('PSW_UPDATE_POP_SHOW', false)
  }
  const words = reminderOf(reminder, isInitial)
  // Ends here when nothing is due or the member goes to change the password. Below this line the
  // reminder has been put off.
  if (!words || (await remind(words.message, words.mayPutOff))) return

  const { psdStrengthLevelTips: strength, psdPeriodicityTips: period } = reminder
  if (isInitial) {
    await reportPutOff(1)
  } else if (period?.level === 1 && strength === 2) {
    // With period level 1 and strength 2, the age could wait but the weakness cannot: the delay is
    // reported as type 2, then a dialog without a cancel button follows.
    await reportPutOff(2)
    await remind(t('lkh.216772825585946624'), false)
  } else {
    // Reports the reason that was shown: 2 for the age, 1 for the weakness.
    await reportPutOff(isDue(period?.level) ? 2 : 1)
    toast(t('lkh.216773294731431936'))
  }
}
