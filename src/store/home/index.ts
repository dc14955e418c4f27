import type { SettingData } from '@/api/records'
import { keepMemberRecord } from '../login/memberSettings'
import { defineModule, type Callable } from '../types'
import { blockFetches } from './blockFetches'
import { configurationActions } from './configuration'
import { firstCheckActions } from './firstCheck'
import { mutations } from './mutations'
import { uploadOfflineInfo } from './offlineUpload'
import { getPswUpdateWindow } from './passwordReminder'
import { serviceActions } from './services'
import { readSettings } from './settings'
import { homeState, type HomeState } from './state'
import { getHomeTemplate } from './template'

/** The home pages: settings, configuration, skin and tabs around them, and the data of their blocks. */
const home = defineModule({
  state: homeState,
  mutations,
  actions: {
    getSettingApi: ({ rootState }): Promise<SettingData> => readSettings(rootState.login.isLogin),
    async getHomeFirst({ dispatch }, _refresh?: boolean): Promise<SettingData> {
      const record = await dispatch('getSettingApi')
      await keepMemberRecord(record)
      if (record.websiteTitle) document.title = record.websiteTitle
      return record
    },
    getPswUpdateWindow,
    uploadOfflineInfo,
    getHomeTemplate,
    ...configurationActions,
    ...blockFetches,
    ...serviceActions,
    ...firstCheckActions,
  },
})
export default home

declare module '../types' {
  interface RootState {
    home: HomeState
  }
  interface Mutations extends Callable<typeof home.mutations> {}
  interface Actions extends Callable<typeof home.actions> {}
}
