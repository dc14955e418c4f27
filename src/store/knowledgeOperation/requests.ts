import {
  actionTypes,
  communityAPI,
  type ArticleComment,
  type ArticleDraft,
  type ArticleForm,
  type CircleRecord,
  type CommunitySwitches,
  type DraftForm,
  type FeedCard,
  type KnowledgeCircle,
  type OperationArticle,
  type Sharer,
  type SharerDetail,
  type SpecialColumn,
  type WriterIdentity,
} from '@/api/knowledgeOperation'
import type { Page } from '@/api/records'
import type { RuleRecord } from '@/api/system'
import { http, postForm, request } from '@/commons/http/client'
import { sendOnce, sendOrChange } from '@/commons/keeping/sendOnce'
import { rootVm } from '@/commons/rootView'
import { ruleValue } from '../rules'
import { circleOf } from './circles'
import {
  attentionAndCollectApiBuryPoint,
  praiseAndUninterestedApiBuryPoint,
  rewardApiBuryPoint,
} from './points'

/** What the pages of the knowledge community ask for. A failure comes back with the server's code. */

interface Paging {
  page: number
  pageSize: number
}

async function read<T>(path: string, params?: object): Promise<T> {
  return (await request<T>(path, { params })).body
}
const pathOf = (path: string, id: string) => `${path}/${encodeURIComponent(id)}`

const companyRule = (key: string): Promise<RuleRecord> =>
  rootVm.$store.dispatch('getRuleConfig', {
    key,
    organizationId: rootVm.global.currentUser?.rootOrganization.id,
    useStorage: false,
  })

/** Whether the community is open, and shows its circles; nothing where the company has not said so in readable words. */
export const shareAcountsHotApi = async () =>
  ruleValue<CommunitySwitches | undefined>(await companyRule('KNOWLEDGE_OPERATION_CONFIG'), undefined)
export const getRewardOpen = () => companyRule('REWARD_RULE_CONFIG')
export const getCurrencyName = () => companyRule('CURRENCY_RULE_CONFIG')

// Feeds.
export const getRecommend = (params: Paging & { orderType: number }) =>
  read<OperationArticle[]>(communityAPI.recommended, params)
export const getMyAttentionList = (params: Paging) => read<OperationArticle[]>(communityAPI.followed, params)
export const getSubscriptionContentList = (params: Paging) =>
  read<OperationArticle[]>(communityAPI.subscribed, params)
export const getHotContentRecommend = (params: Paging) =>
  read<OperationArticle[]>(communityAPI.hottest, params)
export const getSharerContentList = (params: Paging & { id: string }) =>
  read<OperationArticle[]>(communityAPI.ofSharer, params)
export const getColumnContentList = (params: Paging & { id: string }) =>
  read<OperationArticle[]>(communityAPI.ofColumn, params)
export const getTopicContentList = (params: Paging & { id: string }) =>
  read<OperationArticle[]>(communityAPI.ofTopic, params)
export const getCommunityContentList = (params: Paging & { id: string }) =>
  read<Page<OperationArticle>>(pathOf(communityAPI.ofCircle, params.id), params)

/** The outside engine that picks articles for each member. One that does not answer counts as off. */
export const getDaGuanRecommendFlag = async () =>
  (await read<{ result?: boolean }>(communityAPI.engineSwitch)).result === true
export const recommendPersonalApi = async () =>
  (await read<{ data?: { itemid: string }[] }>(communityAPI.enginePicks, { businessType: '11' })).data ?? []
export const daGuanRecommendedListApi = (ids: string) => read<OperationArticle[]>(communityAPI.byIds, { ids })

// Cards between the articles of a feed. There may be none left.
export async function getRecommendAccountInfo(params: Paging): Promise<FeedCard | undefined> {
  const sharer = await read<(Sharer & { attentionId?: string }) | null>(communityAPI.randomSharer, params)
  if (!sharer?.id) return undefined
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
  const column = await read<SpecialColumn | null>(communityAPI.randomColumn, params)
  if (!column?.id) return undefined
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
  const circle = await read<CircleRecord | null>(communityAPI.randomCircle, params)
  return circle?.id ? { renderType: 'community', ...circleOf(circle) } : undefined
}

// Articles.
export const getContentDetail = (id: string) => read<OperationArticle>(pathOf(communityAPI.detail, id))
export const shareContentBrowseCountApi = (businessId: string) =>
  postForm(communityAPI.browsed, { businessId }).catch(error => console.log('browse count:', error))

interface Action {
  businessId: string
  actionType: number
  businessType: number
  /** The call praises; else it takes a praise back, or says that the article is of no interest. */
  buryPointPraised: boolean
}
export async function submitAction({ buryPointPraised, ...action }: Action): Promise<void> {
  await postForm(communityAPI.act, action)
  praiseAndUninterestedApiBuryPoint(action.businessId, buryPointPraised)
}
export const refuseArticle = (businessId: string) =>
  submitAction({
    businessId,
    actionType: actionTypes.notInterested,
    businessType: 0,
    buryPointPraised: false,
  })

interface Follow {
  businessId: string
  businessType: number
  /** The state that is wanted. */
  attentionFlag?: boolean
  /** The state so far: it is turned round. */
  isAttention?: 0 | 1
}
export async function submitFollow(follow: Follow): Promise<void> {
  await postForm(communityAPI.follow, follow)
  if (follow.attentionFlag) attentionAndCollectApiBuryPoint(follow.businessId)
}

export const reportStatusApi = (businessId: string) =>
  read<{ status: number }>(communityAPI.accuseState, { businessId })
export const submitAccuse = (report: {
  businessId: string
  accuseType: string
  accuseNote: string
  businessType: 0
}) => postForm(communityAPI.accuse, report)

export const getRewardList = async (businessId: string) =>
  (await read<{ items: RewardGiver[] }>(communityAPI.rewards, { businessId })).items
export interface RewardGiver {
  id: string
  fullName: string
  headPortraitPath?: string
}
/** Gives a sharer coins, times 100, or points. */
export async function submitReward(reward: { businessId: string; amount: number; isCurrency: boolean }) {
  await sendOnce(`article-reward/${reward.businessId}`, reward, form => postForm(communityAPI.reward, form))
  rewardApiBuryPoint(reward.businessId)
}

// Columns.
export const getColumnRecommend = () => read<SpecialColumn[]>(communityAPI.hotColumns)
/** 0: those that the member subscribes to now; 1: those whose subscription has expired. */
export const getSubscribeColumnsApi = (type: 0 | 1) =>
  read<SpecialColumn[]>(communityAPI.ownColumns, { type })
export const getColumnDetail = (id: string) => read<SpecialColumn>(pathOf(communityAPI.column, id))
export const submitSubscribed = (columnId: string) =>
  sendOnce(`column/${columnId}`, {}, form => postForm(pathOf(communityAPI.subscribe, columnId), form))

// Sharers.
export const getRecommendShares = () => read<Sharer[]>(communityAPI.sharers)
export const getRecommendList = () => read<Sharer[]>(communityAPI.sharerList)
export const getSharerDetail = (id: string) =>
  read<SharerDetail & { columns?: SpecialColumn[] }>(pathOf(communityAPI.sharer, id))
export const getMyAttentionNum = () =>
  read<{ shareCount?: number; circleNum?: number }>(communityAPI.followedCounts)
export const getAttentionSharerList = (params: Paging) =>
  read<Page<Sharer>>(communityAPI.followedSharers, params)
export const getAdentity = () => read<{ hasIdentity: boolean }>(communityAPI.identity)
export const getOwnIdentities = () => read<WriterIdentity[]>(communityAPI.ownIdentities)

// Circles.
const withCircles = async (path: string, params?: object): Promise<Page<KnowledgeCircle>> => {
  const { items = [], recordCount } = await read<Page<CircleRecord>>(path, params)
  return { items: items.map(circleOf), recordCount }
}
const mostHotCircles = 4
export const getHotCommunityList = async () =>
  (await read<CircleRecord[]>(communityAPI.hotCircles)).slice(0, mostHotCircles).map(circleOf)
export const getAllKnowledgeCommunityList = (
  params: Paging & { type: number; name: string; topicTypeId: string; topicId: string },
) => withCircles(communityAPI.circles, params)
export const getAttentionCommunityList = (params: Paging) => withCircles(communityAPI.followedCircles, params)
export const getKnowledgeCommunityDetailById = async (id: string) =>
  circleOf(await read<CircleRecord>(pathOf(communityAPI.circle, id), { id }))
export const createCommunity = (form: { name: string; desc: string; coverPath: string; topicIds: string }) =>
  sendOnce('circle/new', form, sent => postForm<CircleRecord>(communityAPI.createCircle, sent))

// Comments.
export const getDiscussList = (params: Paging & { questionId: string }) =>
  read<Page<ArticleComment>>(communityAPI.comments, params)
export interface NewComment {
  questionId: string
  /** The comment that is answered, or the article's own thread. */
  discussId: string
  /** 1 a comment, 2 a reply. */
  discussType: 1 | 2
  content: string
  toMemberId: string
}
export const submitDiscuss = (comment: NewComment) =>
  sendOnce(`article-comment/${comment.discussId}`, comment, form => postForm(communityAPI.comment, form))
/** `status` 0: comments need no review. */
export const replyCommentStatusApi = () => read<{ status: number }>(communityAPI.commentReview)
export const deleteDiscuss = (id: string) => http.delete(pathOf(communityAPI.comment, id))

// Writing.
export const getDraft = (shareId: string) => read<ArticleDraft | null>(communityAPI.draft, { shareId })
export const saveDraft = (draft: DraftForm) => postForm(communityAPI.saveDraft, draft)
export const deleteDraft = (id: string) => http.delete(pathOf(communityAPI.removeDraft, id))
export function publishArticle(article: ArticleForm): Promise<{ id: string }> {
  const send = async (form: ArticleForm) => (await postForm<{ id: string }>(communityAPI.publish, form)).body
  return sendOrChange(
    'article/new',
    article,
    ({ title, contentText }) => title + contentText,
    send,
    id => send({ ...article, id }),
  )
}
