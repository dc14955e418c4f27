import type { CurrentUser, SettingData } from '@/api/records'
import type { Callable, RootState } from './types'

/**
 * Sets the signed-in member, with the settings of the member and the company. Pages read this record from `sys`; external
 * libraries also know it by other names.
 */
export function setMemberRecord(state: RootState, record: SettingData) {
  state.sys.settingData = record
  state.currentUser = state.sys.settingData.currentUser ?? null
}

export const memberRecordMutations = {
  SYSTEM_SET_SETTING_DATA: setMemberRecord,
  HOME_SET_USER_FIRST_DATAS: setMemberRecord,
  SET_CURRENT_USER: (state: RootState, currentUser?: CurrentUser) =>
    setMemberRecord(state, { ...state.sys.settingData, currentUser }),
}

declare module './types' {
  interface Mutations extends Callable<typeof memberRecordMutations> {}
}
