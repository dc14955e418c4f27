/*
 * Fetches the items of home page blocks. The loaders share the signature `Load`, so a caller can
 * pick one by kind and hand it the same `Place`. Many make one request from the block's id and
 * settings; some then cut the answer, pick chosen items or add details. Only a failure to add
 * topic details is caught here, so a failed request rejects to the caller.
 */
import { homeAPI, type HomeBlock, type RankedItem } from '@/api/home'
import { read } from '@/commons/http/client'
import { rootVm } from '@/commons/rootView'
import { communityOrder } from '@/store/home/communityOrder'
import { navigationEntries } from '@/store/home/navigationEntries'
import { withSubjectTypes } from '@/store/home/subjectTypes'

/** Where a block stands: on which sub-site, and what its administrator set. */
export interface Place {
  siteId: string
  /** Whose news, rankings and articles it shows. */
  organizationId?: string
  block: HomeBlock
  /** The items that were chosen for it, in that order. */
  chosenIds?: string[]
}
export type Load = (place: Place) => Promise<readonly unknown[]>

/**
 * Undefined while the store has no current user.
 */
export const ownCompany = () => rootVm.$store.state.sys.settingData.currentUser?.rootOrganization.id

const clientType = 2
const community =
  (path: string): Load =>
  ({ block, organizationId }) =>
    read(path, {
      moduleConfigId: block.id,
      organizationId,
      page: 1,
      type: communityOrder(block),
      pageSize: 6,
    })

const mostAdverts = 8
const adverts: Load = async ({ block }) => {
  // The request carries no limit, so the cut to eight happens on the answer.
  const found = await read(homeAPI.homeAdvertUrl, { moduleHomeConfigId: block.id, clientType })
  return found.slice(0, mostAdverts)
}

const ofBlock =
  (path: string): Load =>
  ({ block: { id, size } }) =>
    read(path, { moduleHomeConfigId: id, clientType, size })

/**
 * Source 0 ranks within the member's own root organization. If that is unknown, or the source is
 * another or unset, the organization of the place counts.
 */
const ranking =
  (path: string): Load =>
  ({ block: { dataRange, dataSource, size }, organizationId }) =>
    read<RankedItem[]>(path, {
      size,
      type: dataRange,
      organizationId: (dataSource === 0 && ownCompany()) || organizationId,
    })

async function topics(place: Place) {
  const items = (await ranking(homeAPI.homeHotTopic_URL)(place)) as RankedItem[]
  // The details are an extra: if the action fails, the plain ranking is shown, and visitors who
  // are not logged in get that without trying.
  return rootVm.isLogin ? rootVm.$store.dispatch('getTopicTrueDatas', items).catch(() => items) : items
}

const study: Load = async ({ block: { orderBy, type, dataRange }, siteId, organizationId }) => {
  const params = {
    organizationId,
    homeConfigId: siteId || undefined,
    page: 1,
    pageSize: 6,
    orderBy,
    type,
    ...(orderBy === 1 && { dataRange }),
  }
  return withSubjectTypes(await read(homeAPI.homeNewestOrHottest, params))
}

/** Two pairs of cards, or five rows. */
const shownOf = ({ appStyle }: HomeBlock) => (appStyle === 'layout-2' ? 5 : 4)
async function custom({ block, chosenIds }: Place) {
  const items = await read(homeAPI.homeLayoutDatas, {
    moduleHomeConfigId: block.id,
    clientType,
  })
  // The chosen ids set the order, and those without an item drop out: b, x, a with the items a and
  // b gives b, a. An empty choice shows nothing, while a missing one shows the items as they came.
  const chosen = chosenIds?.flatMap(id => items.find(item => (item.dataId ?? item.id) === id) ?? [])
  return (chosen ?? items).slice(0, shownOf(block))
}

/** How a block of a home page gets its items where no home page hands them to it. */
export const loads = {
  adverts,
  navigation: (async ({ block }) => navigationEntries(block)) as Load,
  lecturers: ofBlock(homeAPI.homeTeacherBillBoardUrl),
  branches: (({ block: { id, size } }) =>
    read(homeAPI.homeBranchShow_URL, { orgHomeConfigId: id, clientType, size })) as Load,
  news: (({ block: { id, size }, organizationId }) =>
    read(homeAPI.homeNew_URL, { organizationId, size, moduleConfigId: id })) as Load,
  guesses: (() =>
    read(homeAPI.homeGuessYouLike_URL, {
      memberId: rootVm.$store.state.sys.settingData.currentUser?.id,
    })) as Load,
  study,
  custom,
  documents: ranking(homeAPI.homeHotKnowledge_URL),
  topics: topics as Load,
  questions: ranking(homeAPI.homeHotQuestion_URL),
  sharers: community(homeAPI.homeKnowledgeEnjoy_URL),
  articles: community(homeAPI.homeKnowledgeContent_URL),
  circles: community(homeAPI.homeKnowledgeCircle_URL),
}
