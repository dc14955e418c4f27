import type { CurrentUser, SettingData } from '@/api/records'
import { getLocalBackendUrl } from '@/commons/addresses/addresses'
import { encrypt } from '@/commons/cipher'
import { recordFrom } from '@/commons/device/fromJson'
import { whenFree } from '@/commons/http/whenFree'
import { startPlugin } from '@/commons/plugin/plugins'
import { ownSignIn } from '@/commons/member/signedIn'
import { keptSignIn } from '@/commons/member/signInCookie'
import { rootVm } from '@/commons/rootView'
import { storageKeys } from '@/commons/device/storageKeys'
import { keepCopy, readCopy } from '@/commons/device/keepCopy'
import { within } from '@/commons/utils/calls'
import { copyOf } from '@/commons/utils/copyOf'

const recordKey = 'localStorage_cache_user_data'
const globalKey = storageKeys.global.INIT_GLOBAL_KEY

/** The sign-in and the site to which the saved record belongs. */
const ownerKey = 'settings_owner'
const owner = () => encrypt(`${ownSignIn() || 'visitor'} ${getLocalBackendUrl()}`)

/** All pages rely on these fields. */
const isWhole = (member?: Partial<CurrentUser>) =>
  Boolean(member?.id && member.organization?.id && member.rootOrganization?.id)

/** The saved settings of the last visit; empty for a visitor. */
export function keptMemberRecord(): SettingData {
  const { currentUser, ...record } = recordFrom<SettingData>(readCopy(recordKey), {})
  return isWhole(currentUser) ? { ...record, currentUser } : record
}

/**
 * The probable member, before the settings are loaded. It is only used for prefetching: if it is wrong, the responses are
 * not used.
 */
export function likelyMember() {
  const { organization, currentUser } = keptMemberRecord()
  return {
    isSignedIn: Boolean(keptSignIn()),
    company: currentUser?.rootOrganization.id ?? organization?.id ?? window.companyId,
    department: currentUser?.organization.id,
  }
}

/** Saves the global settings for external players, which read them from the device. */
async function keepGlobalTable() {
  const { deviceStore } = await import('@/commons/device/deviceStore')
  const { global } = rootVm
  // oxlint-disable-next-line house/one-shelf -- they look for it there
  if (global.currentUser) await deviceStore.setItem(globalKey, copyOf(global))
  else await deviceStore.removeItem(globalKey)
}

/** Sets the current member, and saves the record for the next start, which may be offline. */
export async function keepMemberRecord(record: SettingData) {
  rootVm.$store.commit('SYSTEM_SET_SETTING_DATA', record)
  try {
    // If the device is full, an old record may stay, so it must not get the new owner.
    if (keepCopy(recordKey, JSON.stringify(record))) keepCopy(ownerKey, owner())
    startPlugin('storageSaveNativeCache')
    if (record.currentUser)
      whenFree(() => keepGlobalTable().catch(error => console.log('settings 出错：', error)))
  } catch (error) {
    console.log('settings 出错：', (error as Error).message)
  }
}

const attempts = 3

/** Without a saved record the client needs this response, so it retries after an error. */
async function askForSettings() {
  for (let attempt = 1; ; attempt++) {
    try {
      return await rootVm.$store.dispatch('getRASSettingAction')
    } catch (failure) {
      if (attempt === attempts || rootVm.global.currentUser || !rootVm.isLogin) throw failure
    }
  }
}

/** The saved record, if it is from the same sign-in and the same site. */
function ownRecord() {
  const kept = keptMemberRecord()
  const isWhole = rootVm.isLogin ? kept.currentUser : kept.organization?.id
  return isWhole && readCopy(ownerKey) === owner() ? kept : undefined
}

/** A timeout, so that the client also starts on a bad network. Settings that arrive later are still used. */
const longestWait = 8000

/** Loads the settings of the company and the member. Until they arrive, the saved ones are used. */
export async function loadMemberSettings() {
  const kept = ownRecord()
  if (kept) rootVm.$store.commit('SYSTEM_SET_SETTING_DATA', kept)
  const settings = askForSettings().catch(error => console.log('settings:', error))
  await within(settings, kept ? undefined : longestWait)
}

export async function dropMemberRecord() {
  rootVm.$store.commit('SYSTEM_SET_SETTING_DATA', {})
  keepCopy(recordKey, '')
  // The device's larger store may be broken, which must not block the sign-out.
  await within(keepGlobalTable().catch(error => console.log('settings 出错：', error)))
}
