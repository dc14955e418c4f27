import { loginAPI } from '@/api/login'
import { whileBusy } from '@/commons/feedback/busy'
import { postForm } from '@/commons/http/client'
import { t } from '@/commons/texts/i18n'
import { dropPageStorage } from '@/commons/device/pageStorage'
import { dropInTab, keepCopy, readCopy } from '@/commons/device/keepCopy'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import { leadAway } from '@/commons/member/leadAway'
import { isReplaced, lookAgain } from '@/commons/member/sameMember'
import { accessToken } from '@/commons/member/signedIn'
import { toast } from '@/commons/feedback/toast'
import type { Context } from '../types'
import { dropMemberRecord } from './memberSettings'
import type { LoginState } from './state'

type LoginContext = Context<LoginState>

function emptyPages({ commit }: LoginContext) {
  commit('REPLACE_STATE')
  commit('CLEAR_KEEP_ROUTE')
  commit('USER_CLOSE_HOME_FIXED_POP', false)
  commit('SYSTEM_SET_ORGANIZATION_ID_SELECT', null)
  keepCopy('wechat-page-title', '')
}

/** Removes the member's data from this device. */
async function endSignIn({ commit, dispatch }: LoginContext) {
  commit('USER_SIGNOUT')
  dropInTab('goBackPageLogger')
  dropInTab('is_voice_wake_up')
  dropPageStorage()
  void dispatch('voiceAsBusiness', { params: 'stopWakeup' })
  startPlugin('setCookie', { androidParams: ['authorization='], iosParams: [''] })
  rootVm.$emit('signedOut')
  await dropMemberRecord()
  startPlugin('storageSaveNativeCache')
}

interface SignOut {
  vm?: unknown
  clientId?: number | string
  /**
   * Set if a scanned code has asked for the sign-out: "login" opens the sign-in of its company, any other text opens no
   * page.
   */
  fromQrScan?: string
  organization?: string
}

/** During a sign-out, other requests may already be refused. That must not count as an expired sign-in. */
let isSigningOut = false
/** The timeout of the request. */
const patience = 5000

async function logout(
  context: LoginContext,
  { clientId = rootVm.global.client_id, fromQrScan, organization = '' }: SignOut,
): Promise<void> {
  const organizationId = readCopy('app_organization_id') ?? ''
  const path = `${loginAPI.logoutUrl}/${clientId}/${accessToken()}?organization_id=${organizationId}`
  emptyPages(context)
  isSigningOut = true
  try {
    await whileBusy(() => postForm(path, {}, { timeout: patience }))
  } catch (failure) {
    // The member is signed out here in any case: the step before, such as a new password, has been done.
    console.log('sign-out:', failure)
  } finally {
    isSigningOut = false
  }
  await endSignIn(context)
  // Again, as responses for the member may have arrived meanwhile.
  emptyPages(context)
  if (fromQrScan === 'login')
    await rootVm.$router.replace({ path: '/login', query: { fromQrScan: 'true', organization } })
  else if (!fromQrScan) await rootVm.$router.replace('/login')
}

/** The server refuses the token: the member has to sign in again, and then returns to the same page. */
async function signInExpired(context: LoginContext): Promise<void> {
  if (!context.state.isLogin || isSigningOut) return
  // Only the old sign-in has expired: there is a new one from another tab.
  if (isReplaced()) return lookAgain()
  const lead = leadAway('login')
  // Pages save their drafts now, while they still belong to the member.
  rootVm.$emit('signInExpired')
  const { pushCacheMsg } = context.rootState.system
  const ended = endSignIn(context)
  emptyPages(context)
  // A notification that has started the client still has to be opened later.
  context.commit('system/PUSH_CACAHE_MSG', pushCacheMsg)
  await ended
  toast(t('lkh.client.login.expired'))
  await lead()
}

export const signOutActions = { logout, signInExpired }
