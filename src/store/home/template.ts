/*
 * Fetches the blocks of one home page, stores them, and starts a store action for each block whose
 * type has an entry in the table of loaders. The blocks and navigation entries are committed
 * first, then the number of loads, and after that the loads start. The loads are not awaited, so
 * the returned promise resolves while they may still be running.
 */
import { homeAPI, type HomeBlock } from '@/api/home'
import { request } from '@/commons/http/client'
import type { Context, Dispatch } from '../types'
import { communityOrder } from './communityOrder'
import { homeQueries } from './homeQueries'
import { navigationEntries } from './navigationEntries'
import type { HomeState } from './state'

const clientType = 2

type Start = (dispatch: Dispatch, block: HomeBlock, index: number, organization: string) => Promise<unknown>

/**
 * Takes no position, unlike the loaders that pass `index`: the state has one flat list for each of
 * the three knowledge types.
 */
const community = (block: HomeBlock, organizationId: string) => ({
  moduleConfigId: block.id,
  organizationId,
  page: 1,
  type: communityOrder(block),
  pageSize: 6,
})

/**
 * Serves both `newest` and `hottest`. The module code is not passed on, so two such requests
 * differ only in the block's own fields and its position.
 */
const newestOrHottest: Start = (dispatch, { companyType, orderBy, type, dataRange }, index, organization) =>
  dispatch('getNewestOrHottest', {
    companyType,
    organization,
    page: 1,
    pageSize: 6,
    orderBy,
    type,
    dataRange,
    index,
  })

/** The action that loads each type of block. Other types have no data. */
const starts: Record<string, Start> = {
  'big-banner': (dispatch, { id }) =>
    dispatch('getHomeAdvert', { moduleHomeConfigId: id, clientType, type: 'big' }),
  'small-banner': (dispatch, { id }) => dispatch('getHomeAdvert', { moduleHomeConfigId: id, clientType }),
  layout: (dispatch, { id, size, appStyle }, index) =>
    dispatch('getHomeLayoutDatas', { moduleHomeConfigId: id, size, appStyle, clientType, index }),
  hot: (dispatch, { regionCode, dataRange, dataSource }, index, organization) =>
    dispatch('getHomeRank', { regionCode, dataRange, dataSource, organization, index }),
  news: (dispatch, { id, size }, _, organization) =>
    dispatch('getNew', { moduleHomeConfigId: id, size, organization }),
  lecturer: (dispatch, { id, size }) => dispatch('getHomeTeacherBillBoard', { moduleHomeConfigId: id, size }),
  'guess-you-like': dispatch => dispatch('getHomeGuessYouLikeDatas'),
  newest: newestOrHottest,
  hottest: newestOrHottest,
  branch: (dispatch, { id, size }) => dispatch('getBranchShow', { moduleHomeConfigId: id, clientType, size }),
  'knowledge-enjoy': (dispatch, block, _, id) => dispatch('getKnowledgeEnjoy', community(block, id)),
  'knowledge-content': (dispatch, block, _, id) => dispatch('getKnowledgeContent', community(block, id)),
  'knowledge-circle': (dispatch, block, _, id) => dispatch('getKnowledgeCircle', community(block, id)),
}

/** Stores the blocks of a home page and starts to load their data. */
export async function getHomeTemplate(
  { state, commit, dispatch }: Context<HomeState>,
  { homeConfigId, organization }: { homeConfigId: string; organization: string },
): Promise<void> {
  // Compared by identity after the request. If the array was replaced meanwhile, even by an equal
  // one, this answer is dropped and nothing is stored or started.
  const shown = state.homeSortDatas
  const { body: blocks } = await request(homeAPI.homeTemplate, {
    params: homeQueries.blocks(homeConfigId),
  })
  // Another home page was opened meanwhile.
  if (state.homeSortDatas !== shown) return
  commit('HOME_SET_SORT_DATAS', blocks)
  commit('HOME_SET_NAV', navigationEntries(blocks.find(({ moduleCode }) => moduleCode === 'quick-nav')))
  // `index` counts all blocks, including those without a loader, because data of repeated blocks
  // is kept by position. For big-banner, quick-nav and hot, two loads are collected and hot gets
  // index 2.
  const loading = blocks.flatMap((block, index) => {
    const start = starts[block.moduleCode]
    return start ? [() => start(dispatch, block, index, organization)] : []
  })
  // Committed before the first load starts, so that the count covers all of them. It is 0 if no
  // block has a loader.
  commit('HOME_SUB_HOME_AJAX_COUNT_SET', loading.length)
  // A failed load is ignored here, so it neither stops the others nor reaches the caller.
  for (const start of loading) start().catch(() => undefined)
}
