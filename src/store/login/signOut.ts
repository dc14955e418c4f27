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

/** Forgets the member on this device. */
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
  /** Where a scanned code asked for the sign-out: "login" opens the sign-in of its company, another text no page. */
  fromQrScan?: string
  organization?: string
}

/** The server refuses the token before its answer about the sign-out is here: that is no expired sign-in. */
let isSigningOut = false
/** Milliseconds that the server has to forget the token. */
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
    // Whoever wants to go goes: what led here, such as a new password, has been done.
    console.log('sign-out:', failure)
  } finally {
    isSigningOut = false
  }
  await endSignIn(context)
  // Answers that came meanwhile were still for the member.
  emptyPages(context)
  if (fromQrScan === 'login')
    await rootVm.$router.replace({ path: '/login', query: { fromQrScan: 'true', organization } })
  else if (!fromQrScan) await rootVm.$router.replace('/login')
}

/** The server no longer takes the token: the member signs in again and comes back to the same page. */
async function signInExpired(context: LoginContext): Promise<void> {
  if (!context.state.isLogin || isSigningOut) return
  // The old one is refused. Whoever has signed in beside stays in.
  if (isReplaced()) return lookAgain()
  const lead = leadAway('login')
  // Whatever is being filled in still stands, and is still the member's.
  rootVm.$emit('signInExpired')
  const { pushCacheMsg } = context.rootState.system
  const ended = endSignIn(context)
  emptyPages(context)
  // A notification that has started the client still waits for the home.
  context.commit('system/PUSH_CACAHE_MSG', pushCacheMsg)
  await ended
  toast(t('lkh.client.login.expired'))
  await lead()
}

export const signOutActions = { logout, signInExpired }
