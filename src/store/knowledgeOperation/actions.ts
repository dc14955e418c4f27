/*
 * Fetches the reward rule, the currency rule and a single article, and commits each answer into
 * the community's state. Each commit waits for its request, so a rejected request passes to the
 * caller and leaves the earlier value in place.
 */
import { ruleValue } from '../rules'
import type { ActionsOf } from '../types'
import { getContentDetail, getCurrencyName, getRewardOpen } from './requests'
import type { CommunityState } from './state'

export default {
  async getRewardConfig({ commit }): Promise<void> {
    commit('knowledgeOperation/SET_REWARD_CONFIG', ruleValue(await getRewardOpen(), {}))
  },
  async getCurrencyConfigName({ commit }): Promise<void> {
    commit('knowledgeOperation/SET_CURRENCY_NAME', ruleValue(await getCurrencyName(), {}))
  },
  /** Loads an article for its page, which the caller opens next. */
  async getArticleDetailData(
    { commit },
    { id }: { id: string; vm?: unknown; title?: string },
  ): Promise<void> {
    commit('knowledgeOperation/SET_ARTICAL_DETAIL', await getContentDetail(id))
  },
} satisfies ActionsOf<CommunityState>
