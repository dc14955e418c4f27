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

/** The wake word stays on while another app is in front, and stops on the device's home screen. */
function onPause() {
  rootVm.isResume = false
  if (wantsWakeWord()) {
    const stop = (answer: string) => {
      // On Android the answer may come after the client has returned.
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
  // Browsers have a `resume` of their own, and bring no sign-in.
  else if (hasShell()) rootVm.getLoginRecord()
}

/** Notifications follow the member: they start with the sign-in and end with it. */
function followMember() {
  rootVm.$on('signedIn', user => {
    if (!user || !hasShell()) return
    jPushInitial()
    resumeJpushService()
    onTagsWithAlias(user.rootOrganization.id, user.id)
  })
  rootVm.$on('signedOut', () => void (hasShell() && cleanJpushService()))
}

/** Follows the phone shell's life-cycle and the network. */
export function followShell() {
  shell()?.onReady(onReady)
  document.addEventListener('pause', onPause)
  document.addEventListener('resume', onResume)
  followMember()
  console.log('网络监听')
  // The shell raises its own events on the document, a browser on the window.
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
