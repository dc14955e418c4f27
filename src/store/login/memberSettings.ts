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

/** The sign-in, and the site, that the record is of. */
const ownerKey = 'settings_owner'
const owner = () => encrypt(`${ownSignIn() || 'visitor'} ${getLocalBackendUrl()}`)

/** Every page counts on these. */
const isWhole = (member?: Partial<CurrentUser>) =>
  Boolean(member?.id && member.organization?.id && member.rootOrganization?.id)

/** The member's settings as the last start left them; empty for a visitor. */
export function keptMemberRecord(): SettingData {
  const { currentUser, ...record } = recordFrom<SettingData>(readCopy(recordKey), {})
  return isWhole(currentUser) ? { ...record, currentUser } : record
}

/**
 * Who uses the client, as far as the device knows before the settings have come. Requests on a guess that turns out
 * wrong find no reader.
 */
export function likelyMember() {
  const { organization, currentUser } = keptMemberRecord()
  return {
    isSignedIn: Boolean(keptSignIn()),
    company: currentUser?.rootOrganization.id ?? organization?.id ?? window.companyId,
    department: currentUser?.organization.id,
  }
}

/** The global table for players that stand outside the client's memory, while somebody is signed in. */
async function keepGlobalTable() {
  const { deviceStore } = await import('@/commons/device/deviceStore')
  const { global } = rootVm
  // oxlint-disable-next-line house/one-shelf -- they look for it there
  if (global.currentUser) await deviceStore.setItem(globalKey, copyOf(global))
  else await deviceStore.removeItem(globalKey)
}

/** Says who is signed in: to the whole client, and to its next start, which may have no network. */
export async function keepMemberRecord(record: SettingData) {
  rootVm.$store.commit('SYSTEM_SET_SETTING_DATA', record)
  try {
    // An older record that stays there is not this one's.
    if (keepCopy(recordKey, JSON.stringify(record))) keepCopy(ownerKey, owner())
    startPlugin('storageSaveNativeCache')
    if (record.currentUser)
      whenFree(() => keepGlobalTable().catch(error => console.log('settings 出错：', error)))
  } catch (error) {
    console.log('settings 出错：', (error as Error).message)
  }
}

const attempts = 3

/** Nothing can be kept for a member whom the client doesn't know: then one lost answer is asked for again. */
async function askForSettings() {
  for (let attempt = 1; ; attempt++) {
    try {
      return await rootVm.$store.dispatch('getRASSettingAction')
    } catch (failure) {
      if (attempt === attempts || rootVm.global.currentUser || !rootVm.isLogin) throw failure
    }
  }
}

/** The record of the last visit, where it was the same sign-in on the same site. */
function ownRecord() {
  const kept = keptMemberRecord()
  const isWhole = rootVm.isLogin ? kept.currentUser : kept.organization?.id
  return isWhole && readCopy(ownerKey) === owner() ? kept : undefined
}

/** A network that answers nothing must not keep the client from starting; what comes later still counts. */
const longestWait = 8000

/** The settings of the company and whoever is signed in. Until they come, those of the last visit serve. */
export async function loadMemberSettings() {
  const kept = ownRecord()
  if (kept) rootVm.$store.commit('SYSTEM_SET_SETTING_DATA', kept)
  const settings = askForSettings().catch(error => console.log('settings:', error))
  await within(settings, kept ? undefined : longestWait)
}

export async function dropMemberRecord() {
  rootVm.$store.commit('SYSTEM_SET_SETTING_DATA', {})
  keepCopy(recordKey, '')
  // A device that has lost its larger store holds nobody back.
  await within(keepGlobalTable().catch(error => console.log('settings 出错：', error)))
}
