import { promiseTimeout } from '@vueuse/core'
import type { SettingData } from '@/api/records'
import { deviceStore } from '@/commons/device/deviceStore'
import { rootVm } from '@/commons/rootView'
import { storageKeys } from '@/commons/device/storageKeys'

const key = storageKeys.global.INIT_GLOBAL_KEY

const keptFields = [
  'currentUser',
  'websiteTitle',
  'organization',
  'resourceConfigs',
  'cdnPreviewAddress',
  'cloudCdnPreviewAddress',
] as const

/** Makes a member's settings those of the whole client, and keeps them on the device for a start without network. */
export async function keepMemberSettings(record: SettingData, more: readonly (keyof SettingData)[] = []) {
  try {
    const kept: SettingData = { selectedOrganization: '' }
    for (const field of [...keptFields, ...more]) kept[field] = record[field]
    const global = { ...rootVm.global, ...kept }
    await deviceStore.setItem(key, JSON.parse(JSON.stringify(global)))
    if (record.currentUser) rootVm.$store.commit('SET_CURRENT_USER', record.currentUser)
    rootVm.global = global
    localStorage.setItem('localStorage_cache_user_data', JSON.stringify(kept))
  } catch (error) {
    console.log('settings 出错：', (error as Error).message)
  }
}

/** A network that answers nothing must not keep the client from starting; what comes later still counts. */
const longestWait = 8000

/** The settings of the signed-in member; without a network those that the device kept. */
export async function loadMemberSettings() {
  try {
    await Promise.race([rootVm.$store.dispatch('getRASSettingAction'), promiseTimeout(longestWait, true)])
  } catch {
    const saved = await deviceStore.getItem<SettingData>(key)
    if (!saved || !rootVm.isLogin) return
    rootVm.global = { ...rootVm.global, ...saved }
    if (saved.currentUser) rootVm.$store.commit('SET_CURRENT_USER', saved.currentUser)
  }
}

export async function dropMemberSettings() {
  rootVm.global = { ...rootVm.global, currentUser: undefined }
  localStorage.setItem('localStorage_cache_user_data', '')
  await deviceStore.removeItem(key)
}
