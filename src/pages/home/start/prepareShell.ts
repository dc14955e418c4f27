/*
 * Runs the home's start-up steps towards the shell, the store and the plugins, one after another
 * and without waiting for any to finish. `prepareShell` returns nothing, so its caller cannot tell
 * when the work it began is done. The voice decision keeps a mark in the tab, so that later calls
 * skip it.
 */
import type { LocationQuery } from 'vue-router'
import { getLocalBackendUrl } from '@/commons/addresses/addresses'
import { tellHost } from '@/commons/bridge'
import { getDBDownloadInfo } from '@/commons/downloadManager'
import { whenFree } from '@/commons/http/whenFree'
import { t } from '@/commons/texts/i18n'
import { checkConnectNetwork } from '@/commons/device/network'
import { mergePageDictionary } from '@/commons/texts/pageDictionary'
import { startPlugin } from '@/commons/plugin/plugins'
import { openKeptNotification } from '@/commons/plugin/pushManager'
import { rootVm } from '@/commons/rootView'
import { deepShare } from '@/commons/shell/launchLinks'
import { handOverSignIn } from '@/commons/member/handOverSignIn'
import { readMemberSetting } from '@/commons/device/storageKeys'
import { keepInTab, readInTab } from '@/commons/device/keepCopy'
import { isAndroid } from '@/commons/utils/env'

/** Once per launch: listens for the wake word when the member wants it. */
function decideVoiceWakeUp() {
  const wakeUpKey = 'is_voice_wake_up'
  if (readInTab(wakeUpKey) !== null) return
  const memberId = rootVm.$store.state.sys.settingData.currentUser?.id
  if (memberId) {
    // Only a stored `true` starts listening; a setting that was never made sends `stopWakeup`.
    const isWanted = readMemberSetting(memberId, 'S_AllOW_VOICE_AWAKEN') === true
    rootVm.$store.dispatch('voiceAsBusiness', { params: isWanted ? 'startWakeup' : 'stopWakeup' })
  }
  // Marked even when no member is known, so a sign-in later in the same tab does not bring the
  // decision back.
  keepInTab(wakeUpKey, 'true')
}

/** What the home tells the phone shell, and picks up from it, when it first shows. */
export function prepareShell(query: LocationQuery) {
  const { state, commit, dispatch } = rootVm.$store
  rootVm.initPointUtisInfo()
  // Only a missing name gets the default text; an empty one is kept.
  commit('HOME_SET_HOME_HEAD_NAME', String(query.name ?? t('lkh.101945')))
  startPlugin('androidInput', { androidParams: ['0'] })
  dispatch('uploadOfflineInfo')
  if (rootVm.isLogin) whenFree(() => dispatch('sysSaveStartImg', { vm: rootVm }))
  if (state.home.homeSelectConfigId) void mergePageDictionary(state.home.homeSelectConfigId)
  startPlugin('resizeActivity')
  startPlugin('androidEndUrl', { androidParams: [getLocalBackendUrl()] })
  if (isAndroid) tellHost('setStatusBarShowHide', false)
  openKeptNotification()
  decideVoiceWakeUp()
  handOverSignIn()
  // An error thrown at once by the network check skips the download info but not `deepShare`,
  // which stands after the block.
  try {
    checkConnectNetwork(rootVm)
    void getDBDownloadInfo()
  } catch (error) {
    console.log('home index : checkConnectNetwork', (error as Error).message)
  }
  deepShare()
}
