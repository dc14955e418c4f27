/*
 * Wraps the community's endpoints in functions that pages and store actions call, and reshapes
 * some answers on the way. Plain reads return what the service sends, while circles pass through
 * `circleOf` and the random sharer, column or circle becomes a feed card with a `renderType`.
 * Writes that also report an event wait for the server first, so a rejected request sends no
 * event. Writes that go through a keeping helper carry a key that names what is being sent, and
 * that key decides which submissions belong together.
 */
import {
  actionTypes,
  communityAPI,
  type ArticleForm,
  type CircleRecord,
  type CommunitySwitches,
  type DraftForm,
  type FeedCard,
  type KnowledgeCircle,
} from '@/api/knowledgeOperation'
import type { Page } from '@/api/records'
import type { RuleRecord } from '@/api/system'
import { http, postForm, read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { sendKept, sendOnce, sendOrChange } from '@/commons/keeping/sendOnce'
import { rootVm } from '@/commons/rootView'
import { ruleValue } from '../rules'
import { circleOf } from './circles'
import {
  attentionAndCollectApiBuryPoint,
  praiseAndUninterestedApiBuryPoint,
  rewardApiBuryPoint,
} from './points'

/** Requests of the knowledge community. Errors have the server's code. */

interface Paging {
  page: number
  pageSize: number
}

/**
 * Goes through the root store's action, so the root view must exist before the first call. Without
 * a current user the organization's id is `undefined`, and the rule is still requested.
 */
const companyRule = (key: string): Promise<RuleRecord> =>
  rootVm.$store.dispatch('getRuleConfig', {
    key,
    organizationId: rootVm.global.currentUser?.rootOrganization.id,
    useStorage: false,
  })

/** Whether the community is on and shows its circles; `undefined` if the company's setting is missing or invalid. */
export const shareAcountsHotApi = async () =>
  ruleValue<CommunitySwitches | undefined>(await companyRule('KNOWLEDGE_OPERATION_CONFIG'), undefined)
export const getRewardOpen = () => companyRule('REWARD_RULE_CONFIG')
export const getCurrencyName = () => companyRule('CURRENCY_RULE_CONFIG')

// Feeds.
export const getRecommend = (params: Paging & { orderType: number }) => read(communityAPI.recommended, params)
export const getMyAttentionList = (params: Paging) => read(communityAPI.followed, params)
export const getSubscriptionContentList = (params: Paging) => read(communityAPI.subscribed, params)
export const getHotContentRecommend = (params: Paging) => read(communityAPI.hottest, params)
export const getSharerContentList = (params: Paging & { id: string }) => read(communityAPI.ofSharer, params)
export const getColumnContentList = (params: Paging & { id: string }) => read(communityAPI.ofColumn, params)
export const getTopicContentList = (params: Paging & { id: string }) => read(communityAPI.ofTopic, params)
/**
 * The id fills the placeholder in the path and is also sent among the parameters, because `params`
 * is passed on whole.
 */
export const getCommunityContentList = (params: Paging & { id: string }) =>
  read(pathWith(communityAPI.ofCircle, { id: params.id }), params)

/** Whether an external service picks articles for each member. No answer counts as off. */
export const getDaGuanRecommendFlag = async () => (await read(communityAPI.engineSwitch)).result === true
/**
 * An answer without `data` becomes an empty list, so callers can iterate over it without a check.
 */
export const recommendPersonalApi = async () =>
  (await read(communityAPI.enginePicks, { businessType: '11' })).data ?? []
export const daGuanRecommendedListApi = (ids: string) => read(communityAPI.byIds, { ids })

// Cards between the articles of a feed. `undefined` if there are no more.
export async function getRecommendAccountInfo(params: Paging): Promise<FeedCard | undefined> {
  const sharer = await read(communityAPI.randomSharer, params)
  // An empty answer and a record without an id both end here, which tells the feed that it has no
  // card to insert.
  if (!sharer?.id) return undefined
  // The fields are picked by hand so that the card has its own names. A present `attentionId`
  // becomes `isAttention` 1 and a missing one 0; this is a number, whereas circles carry a
  // boolean.
  const { id, name, desc, enjoyType, contentNum, attentionNum, attentionId, headPortraitPath } = sharer
  return {
    renderType: 'sharer',
    id,
    name,
    desc,
    enjoyType,
    contentNum,
    attentionNum,
    avatar: headPortraitPath,
    isAttention: attentionId ? 1 : 0,
  }
}
export async function getRecommendColumnInfo(params: Paging): Promise<FeedCard | undefined> {
  const column = await read(communityAPI.randomColumn, params)
  if (!column?.id) return undefined
  // The column's author arrives as `comeEnjoyName` and `comeEnjoyId` and leaves as `createrName`
  // and `createrId`; the picture becomes `avatar`, as on a sharer's card.
  const { id, title, introduce, headPortraitPath, comeEnjoyName, comeEnjoyId, subscribeNum, contentNum } =
    column
  return {
    renderType: 'column',
    id,
    title,
    introduce,
    subscribeNum,
    contentNum,
    avatar: headPortraitPath,
    createrName: comeEnjoyName,
    createrId: comeEnjoyId,
  }
}
export async function getRecommendCommunity(params: Paging): Promise<FeedCard | undefined> {
  const circle = await read(communityAPI.randomCircle, params)
  // `circleOf` returns no `renderType`, so spreading its result after that field cannot overwrite
  // it.
  return circle?.id ? { renderType: 'community', ...circleOf(circle) } : undefined
}

// Articles.
export const getContentDetail = (id: string) => read(pathWith(communityAPI.detail, { id }))
/**
 * A failed count is logged and the promise then resolves to `undefined`, so opening an article
 * does not depend on it.
 */
export const shareContentBrowseCountApi = (businessId: string) =>
  postForm(communityAPI.browsed, { businessId }).catch(error => console.log('browse count:', error))

interface Action {
  businessId: string
  actionType: number
  businessType: number
  /** True for a like; false for taking it back, or for "not interested". */
  buryPointPraised: boolean
}
/**
 * `buryPointPraised` is taken out of the object first, so the server receives the three other
 * fields only. The event is sent after the post has succeeded.
 */
export async function submitAction({ buryPointPraised, ...action }: Action): Promise<void> {
  await postForm(communityAPI.act, action)
  praiseAndUninterestedApiBuryPoint(action.businessId, buryPointPraised)
}
/**
 * Because `buryPointPraised` is false, this reports the same `unlike` event as taking back a like.
 */
export const refuseArticle = (businessId: string) =>
  submitAction({
    businessId,
    actionType: actionTypes.notInterested,
    businessType: 0,
    buryPointPraised: false,
  })

/**
 * Callers describe the change in one of two ways, and just the first can lead to an event in
 * `submitFollow`.
 */
interface Follow {
  businessId: string
  businessType: number
  /** The new state. */
  attentionFlag?: boolean
  /** The current state; the service reverses it. */
  isAttention?: 0 | 1
}
export async function submitFollow(follow: Follow): Promise<void> {
  await postForm(communityAPI.follow, follow)
  // Only a true `attentionFlag` is reported. Unfollowing sends no event, and neither does a caller
  // that passes `isAttention` alone, even if the service then starts to follow.
  if (follow.attentionFlag) attentionAndCollectApiBuryPoint(follow.businessId)
}

export const reportStatusApi = (businessId: string) => read(communityAPI.accuseState, { businessId })
export const getRewardList = async (businessId: string) =>
  (await read(communityAPI.rewards, { businessId })).items
/** Rewards an author with coins, times 100, or with points. */
export async function submitReward(reward: { businessId: string; amount: number; isCurrency: boolean }) {
  // The key contains the article's id, so rewards for two articles are kept apart. With
  // `isCurrency` true, an `amount` of 500 stands for 5 coins. The event below is reached only if
  // the reward was accepted.
  await sendOnce(`article-reward/${reward.businessId}`, reward, form => postForm(communityAPI.reward, form))
  rewardApiBuryPoint(reward.businessId)
}

// Columns.
export const getColumnRecommend = () => read(communityAPI.hotColumns)
/** 0: current subscriptions; 1: expired ones. */
export const getSubscribeColumnsApi = (type: 0 | 1) => read(communityAPI.ownColumns, { type })
export const getColumnDetail = (id: string) => read(pathWith(communityAPI.column, { id }))
/**
 * The form is empty because the path already names the column; the key repeats the id so that each
 * column counts as its own submission.
 */
export const submitSubscribed = (columnId: string) =>
  sendOnce(`column/${columnId}`, {}, form =>
    postForm(pathWith(communityAPI.subscribe, { id: columnId }), form),
  )

// Authors.
export const getRecommendShares = () => read(communityAPI.sharers)
export const getRecommendList = () => read(communityAPI.sharerList)
export const getSharerDetail = (id: string) => read(pathWith(communityAPI.sharer, { id }))
export const getMyAttentionNum = () => read(communityAPI.followedCounts)
export const getAttentionSharerList = (params: Paging) => read(communityAPI.followedSharers, params)
export const getAdentity = () => read(communityAPI.identity)
export const getOwnIdentities = () => read(communityAPI.ownIdentities)

// Circles.
const withCircles = async (path: string, params?: object): Promise<Page<KnowledgeCircle>> => {
  // A page without `items` becomes an empty list, so the mapping below still works. `recordCount`
  // is passed on unchanged.
  const { items = [], recordCount } = await read<Page<CircleRecord>>(path, params)
  return { items: items.map(circleOf), recordCount }
}
const mostHotCircles = 4
/**
 * Cuts the list before converting it: of seven circles the first four remain, in the service's
 * order, and a list of two stays at two.
 */
export const getHotCommunityList = async () =>
  (await read(communityAPI.hotCircles)).slice(0, mostHotCircles).map(circleOf)
export const getAllKnowledgeCommunityList = (
  params: Paging & { type: number; name: string; topicTypeId: string; topicId: string },
) => withCircles(communityAPI.circles, params)
export async function getAttentionCommunityList(params: Paging): Promise<Page<KnowledgeCircle>> {
  const { items, recordCount } = await withCircles(communityAPI.followedCircles, params)
  // The flag is set here because `circleOf` turns a missing `attention` into false, while each
  // circle in this list is one that the member follows.
  return { items: items.map(circle => ({ ...circle, isAttention: true })), recordCount }
}
/**
 * The id goes into the path and into the query as well.
 */
export const getKnowledgeCommunityDetailById = async (id: string) =>
  circleOf(await read(pathWith(communityAPI.circle, { id }), { id }))
/**
 * New circles have no id yet, so all of them share one fixed key.
 */
export const createCommunity = (form: { name: string; desc: string; coverPath: string; topicIds: string }) =>
  sendKept('circle/new', form, sent => postForm(communityAPI.createCircle, sent))

// Comments.
export const getDiscussList = (params: Paging & { questionId: string }) => read(communityAPI.comments, params)
export interface NewComment {
  questionId: string
  /** The comment that is answered, or the article's own thread. */
  discussId: string
  /** 1 a comment, 2 a reply. */
  discussType: 1 | 2
  content: string
  toMemberId: string
}
/**
 * The key is the thread or comment that is answered: replies to two different comments have
 * separate keys, while two comments in the same article's thread share one.
 */
export const submitDiscuss = (comment: NewComment) =>
  sendKept(`article-comment/${comment.discussId}`, comment, form => postForm(communityAPI.comment, form))
/** `status` 0 means that comments need no review. */
export const replyCommentStatusApi = () => read(communityAPI.commentReview)
export const deleteDiscuss = (id: string) => http.delete(pathWith(communityAPI.ownComment, { id }))

// Writing.
export const getDraft = (shareId: string) => read(communityAPI.draft, { shareId })
export const saveDraft = (draft: DraftForm) => postForm(communityAPI.saveDraft, draft)
export const deleteDraft = (id: string) => http.delete(pathWith(communityAPI.removeDraft, { id }))
/** Resolves to the article's id if the service returns it. */
export function publishArticle(article: ArticleForm): Promise<{ id?: string; isEarlier?: boolean }> {
  // Used for both ways of publishing: the form goes out as it is for a new article, and with an
  // `id` added when an article that was sent earlier is to be changed. The title and the plain
  // text joined together represent the article for that comparison, so a change of the cover alone
  // yields the same string.
  const send = async (form: ArticleForm) => (await postForm(communityAPI.publish, form)).body
  return sendOrChange(
    'article/new',
    article,
    ({ title, contentText }) => title + contentText,
    send,
    id => send({ ...article, id }),
  )
}
