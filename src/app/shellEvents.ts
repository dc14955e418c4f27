import { watch } from 'vue'
import { rootVm } from '@/commons/rootView'
import { checkConnectNetwork } from '@/commons/device/network'
import { startPlugin } from '@/commons/plugin/plugins'
import {
  cleanJpushService,
  jPushInitial,
  onTagsWithAlias,
  openKeptNotification,
  resumeJpushService,
} from '@/commons/plugin/pushManager'
import { lookAgain } from '@/commons/member/sameMember'
import { listenCaptureHandle } from '@/commons/shell/captureShield'
import { hasShell, shell } from '@/commons/shell/host'
import { clearSchemeURL, getSchemeURL } from '@/commons/shell/launchLinks'
import { readMemberSetting } from '@/commons/device/storageKeys'
import { isAndroid } from '@/commons/utils/env'
import { loadLost } from '@/components/record/lostLoads'

const member = () => rootVm.global.currentUser

function wantsWakeWord() {
  const id = member()?.id
  return Boolean(id) && readMemberSetting(id, 'S_AllOW_VOICE_AWAKEN') === true
}

function onReady() {
  if (rootVm.isLogin) jPushInitial()
  openKeptNotification()
  getSchemeURL()
  listenCaptureHandle()
  if (member()) onTagsWithAlias(member().rootOrganization.id, member().id)
}

/** Voice activation stays on while another app is open, and stops on the phone's home screen. */
function onPause() {
  rootVm.isResume = false
  if (wantsWakeWord()) {
    const stop = (answer: string) => {
      // On Android, the answer may arrive after the member has returned.
      if (answer === '1' && !(isAndroid && rootVm.isResume)) {
        rootVm.$store.dispatch('voiceAsBusiness', { params: 'stopWakeup' })
      }
    }
    startPlugin('isGoHomeDesktop', { androidSuc: stop, iosSuc: stop })
  }
  clearSchemeURL()
}

function onResume() {
  rootVm.isResume = true
  getSchemeURL()
  startPlugin('androidJudgeNet', {
    androidSuc: answer => {
      if (answer === 'true' || answer === 'false') rootVm.isConnectNetwork = answer === 'true'
    },
  })
  if (wantsWakeWord() && rootVm.isLogin) rootVm.$store.dispatch('voiceAsBusiness', { params: 'startWakeup' })
  if (rootVm.isLogin) lookAgain()
  // Browsers have another `resume` event, which has nothing to do with the sign-in.
  else if (hasShell()) rootVm.getLoginRecord()
}

/** Notifications are on while a member is signed in. */
function followMember() {
  rootVm.$on('signedIn', user => {
    if (!user || !hasShell()) return
    jPushInitial()
    resumeJpushService()
    onTagsWithAlias(user.rootOrganization.id, user.id)
  })
  rootVm.$on('signedOut', () => void (hasShell() && cleanJpushService()))
}

/** Handles the phone shell's life-cycle events and changes of the network. */
export function followShell() {
  shell()?.onReady(onReady)
  document.addEventListener('pause', onPause)
  document.addEventListener('resume', onResume)
  followMember()
  console.log('网络监听')
  // The phone shell fires these events on the document, a browser on the window.
  const network = hasShell() ? document : window
  network.addEventListener('online', () => {
    console.log('有网络')
    checkConnectNetwork(rootVm)
    rootVm.$store.dispatch('uploadOfflineInfo')
  })
  watch(
    () => rootVm.isConnectNetwork,
    isConnected => isConnected && loadLost(),
  )
  network.addEventListener('offline', () => {
    console.log('没网络')
    rootVm.isConnectNetwork = false
    rootVm.$store.commit('HOME_SET_NET_STATE', !rootVm.$store.state.home.netState)
  })
}
