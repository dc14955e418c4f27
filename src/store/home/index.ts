/*
 * Puts the home module together from its state, its mutations and its actions, and adds their
 * types to those of the root store. Two actions are defined here: one reads the settings, the
 * other keeps them for the member and sets the page title. The others are listed by name and come
 * from `./actions`, which is imported dynamically.
 */
import type { SettingData } from '@/api/records'
import { forSameMember } from '@/commons/member/sameMember'
import { within } from '@/commons/utils/calls'
import { lazyActions } from '../lazyActions'
import { keepMemberRecord } from '../login/memberSettings'
import { defineModule, type Callable } from '../types'
import { mutations } from './mutations'
import { readSettings } from './settings'
import { homeState, type HomeState } from './state'

/** The home pages: settings, configuration, skin, tabs, and the data of their blocks. */
const home = defineModule({
  state: homeState,
  mutations,
  actions: {
    /** Loads the settings in steps. Until the new ones for the file storage arrive, the old ones are used. */
    getSettingApi: ({ rootState: { login, sys } }): Promise<SettingData> =>
      forSameMember(async () => {
        const { record, storage } = await readSettings(login.isLogin)
        // Two missing organizations also compare as equal, since both ids are then undefined.
        const isKnown = sys.settingData.organization?.id === record.organization?.id
        const { resourceConfigs, cloudFileConfig, standardFileConfig, cloudFileOpenFlag } = sys.settingData
        // When the organization differs this is `false`, and spreading `false` below adds nothing,
        // so no storage settings of another organization are carried over.
        const known = isKnown && { resourceConfigs, cloudFileConfig, standardFileConfig, cloudFileOpenFlag }
        // With old storage settings at hand the limit is 0; otherwise no limit is passed, as there
        // is nothing to use meanwhile.
        const inTime = await within(storage, isKnown ? 0 : undefined)
        // Late settings are merged into what the store holds when they arrive, not into `record`,
        // so changes made in between survive. An error is only logged, because the caller already
        // has its result.
        if (!inTime)
          forSameMember(() => storage)
            .then(late => keepMemberRecord({ ...sys.settingData, ...late }))
            .catch(error => console.log('storage:', error))
        // Later spreads win: old storage settings replace those in `record`, and new ones that
        // came in time replace the old.
        return { ...record, ...known, ...inTime }
      }),
    async getHomeFirst({ dispatch }, _refresh?: boolean): Promise<SettingData> {
      const record = await dispatch('getSettingApi')
      // The record is kept before it is returned, so callers that wait for this action find it in
      // place.
      await keepMemberRecord(record)
      if (record.websiteTitle) document.title = record.websiteTitle
      return record
    },
    ...lazyActions(
      () => import('./actions'),
      [
        'getPswUpdateWindow',
        'uploadOfflineInfo',
        'sendOfflineStudy',
        'getHomeTemplate',
        'getHomeOrganizeId',
        'getHomeId',
        'setBottomNav',
        'getSkinPeeler',
        'getHomeAdvert',
        'getHomeTeacherBillBoard',
        'getHomeLayoutDatas',
        'getHomeLayoutTrueDatas',
        'getHomeRank',
        'getTopicTrueDatas',
        'getHomeRankMore',
        'getNew',
        'getBranchShow',
        'getMoreBranchShow',
        'getKnowledgeEnjoy',
        'getKnowledgeContent',
        'getKnowledgeCircle',
        'getNewestOrHottest',
        'getHomeGuessYouLikeDatas',
        'feedBackResult',
        'uploadImg',
        'getTopicListSync',
        'getShareTemplate',
        'setHomeMoreTitle',
        'getHomeAdvertDetails',
        'isjudge',
        'voiceAsBusiness',
        'getHomeUser',
        'setFirst',
        'setTopicFollow',
        // The following actions are only used by code outside the client.
        'getNewMore',
        'getHomeGuessYouLikeTopicDatas',
      ],
    ),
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
