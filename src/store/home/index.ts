import type { SettingData } from '@/api/records'
import { lazyActions } from '../lazyActions'
import { keepMemberRecord } from '../login/memberSettings'
import { defineModule, type Callable } from '../types'
import { mutations } from './mutations'
import { readSettings } from './settings'
import { homeState, type HomeState } from './state'

/** The home pages: settings, configuration, skin and tabs around them, and the data of their blocks. */
const home = defineModule({
  state: homeState,
  mutations,
  actions: {
    getSettingApi: ({ rootState }): Promise<SettingData> => readSettings(rootState.login.isLogin),
    async getHomeFirst({ dispatch, rootState }, _refresh?: boolean): Promise<SettingData> {
      const { authorization } = rootState.login
      const record = await dispatch('getSettingApi')
      // Whoever has signed in meanwhile has settings of their own.
      if (authorization !== rootState.login.authorization) return record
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
        'getHomeNavigation',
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
        // Only code outside the client calls what follows.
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
