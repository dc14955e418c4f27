import type { FeedEntry } from '@/api/knowledgeOperation'
import { rootVm } from '@/commons/rootView'
import { sideAnswer } from '@/commons/utils/calls'
import {
  daGuanRecommendedListApi,
  getDaGuanRecommendFlag,
  getMyAttentionList,
  getRecommend,
  getRecommendAccountInfo,
  getRecommendColumnInfo,
  getRecommendCommunity,
  getSubscriptionContentList,
  recommendPersonalApi,
} from '@/store/knowledgeOperation/requests'
import { feedOrders } from '@/store/knowledgeOperation/state'

/** The tabs of the community's home. */
export const tabs = { recommended: 0, followed: 1, hot: 2, subscribed: 3 } as const

const community = () => rootVm.$store.state.knowledgeOperation

/** Asks whether the outside engine serves the feed. Its order holds, or ends, when that changes; else the member's does. */
async function checkEngine() {
  const { commit } = rootVm.$store
  await sideAnswer(
    getDaGuanRecommendFlag().catch(() => false),
    isOn => {
      const { daGuanFlag, orderType } = community()
      commit('knowledgeOperation/SET_DAGUAN_FLAG', isOn ? 1 : 0)
      if (isOn && daGuanFlag !== 1) commit('knowledgeOperation/SET_ORDERTYPE', feedOrders.engine)
      if (!isOn && orderType === feedOrders.engine)
        commit('knowledgeOperation/SET_ORDERTYPE', feedOrders.newest)
    },
  )
}

async function enginePicks() {
  const ids = (await recommendPersonalApi()).map(({ itemid }) => itemid)
  return ids.length ? daGuanRecommendedListApi(ids.join(',')) : []
}

/** A sharer, a column and a circle for every second page. The feed does without those that do not come. */
async function cardsFor(page: number): Promise<FeedEntry[]> {
  if (page % 2) return []
  const params = { page: page / 2, pageSize: 1 }
  const asked = [
    getRecommendAccountInfo(params),
    getRecommendColumnInfo(params),
    ...(community().communityIsOpen ? [getRecommendCommunity(params)] : []),
  ]
  const cards = await Promise.all(asked).catch(error => void console.log('cards:', error))
  return (cards ?? []).filter(card => card !== undefined)
}

/** Puts each card before one of the articles. */
function mixed(articles: readonly FeedEntry[], cards: readonly FeedEntry[]): FeedEntry[] {
  const entries = [...articles]
  for (const card of [...cards].reverse())
    entries.splice(Math.floor(Math.random() * articles.length), 0, card)
  return entries
}

async function recommended(page: number, pageSize: number) {
  if (page === 1) await checkEngine()
  const { orderType } = community()
  const [articles, cards] = await Promise.all([
    orderType === feedOrders.engine ? enginePicks() : getRecommend({ page, pageSize, orderType }),
    cardsFor(page),
  ])
  return mixed(articles, cards)
}

/** A page of what a tab shows. */
export async function loadFeed(tab: number, page: number, pageSize: number): Promise<{ items: FeedEntry[] }> {
  switch (tab) {
    case tabs.recommended:
      return { items: await recommended(page, pageSize) }
    case tabs.followed:
      return { items: await getMyAttentionList({ page, pageSize }) }
    case tabs.subscribed:
      return { items: await getSubscriptionContentList({ page, pageSize }) }
    default:
      return { items: [] }
  }
}
