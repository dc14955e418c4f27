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

/** What the pages of the knowledge community ask for. A failure comes back with the server's code. */

interface Paging {
  page: number
  pageSize: number
}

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
export const getRecommend = (params: Paging & { orderType: number }) => read(communityAPI.recommended, params)
export const getMyAttentionList = (params: Paging) => read(communityAPI.followed, params)
export const getSubscriptionContentList = (params: Paging) => read(communityAPI.subscribed, params)
export const getHotContentRecommend = (params: Paging) => read(communityAPI.hottest, params)
export const getSharerContentList = (params: Paging & { id: string }) => read(communityAPI.ofSharer, params)
export const getColumnContentList = (params: Paging & { id: string }) => read(communityAPI.ofColumn, params)
export const getTopicContentList = (params: Paging & { id: string }) => read(communityAPI.ofTopic, params)
export const getCommunityContentList = (params: Paging & { id: string }) =>
  read(pathWith(communityAPI.ofCircle, { id: params.id }), params)

/** The outside engine that picks articles for each member. One that does not answer counts as off. */
export const getDaGuanRecommendFlag = async () => (await read(communityAPI.engineSwitch)).result === true
export const recommendPersonalApi = async () =>
  (await read(communityAPI.enginePicks, { businessType: '11' })).data ?? []
export const daGuanRecommendedListApi = (ids: string) => read(communityAPI.byIds, { ids })

// Cards between the articles of a feed. There may be none left.
export async function getRecommendAccountInfo(params: Paging): Promise<FeedCard | undefined> {
  const sharer = await read(communityAPI.randomSharer, params)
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
  const column = await read(communityAPI.randomColumn, params)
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
  const circle = await read(communityAPI.randomCircle, params)
  return circle?.id ? { renderType: 'community', ...circleOf(circle) } : undefined
}

// Articles.
export const getContentDetail = (id: string) => read(pathWith(communityAPI.detail, { id }))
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

export const reportStatusApi = (businessId: string) => read(communityAPI.accuseState, { businessId })
export const getRewardList = async (businessId: string) =>
  (await read(communityAPI.rewards, { businessId })).items
/** Gives a sharer coins, times 100, or points. */
export async function submitReward(reward: { businessId: string; amount: number; isCurrency: boolean }) {
  await sendOnce(`article-reward/${reward.businessId}`, reward, form => postForm(communityAPI.reward, form))
  rewardApiBuryPoint(reward.businessId)
}

// Columns.
export const getColumnRecommend = () => read(communityAPI.hotColumns)
/** 0: those that the member subscribes to now; 1: those whose subscription has expired. */
export const getSubscribeColumnsApi = (type: 0 | 1) => read(communityAPI.ownColumns, { type })
export const getColumnDetail = (id: string) => read(pathWith(communityAPI.column, { id }))
export const submitSubscribed = (columnId: string) =>
  sendOnce(`column/${columnId}`, {}, form =>
    postForm(pathWith(communityAPI.subscribe, { id: columnId }), form),
  )

// Sharers.
export const getRecommendShares = () => read(communityAPI.sharers)
export const getRecommendList = () => read(communityAPI.sharerList)
export const getSharerDetail = (id: string) => read(pathWith(communityAPI.sharer, { id }))
export const getMyAttentionNum = () => read(communityAPI.followedCounts)
export const getAttentionSharerList = (params: Paging) => read(communityAPI.followedSharers, params)
export const getAdentity = () => read(communityAPI.identity)
export const getOwnIdentities = () => read(communityAPI.ownIdentities)

// Circles.
const withCircles = async (path: string, params?: object): Promise<Page<KnowledgeCircle>> => {
  const { items = [], recordCount } = await read<Page<CircleRecord>>(path, params)
  return { items: items.map(circleOf), recordCount }
}
const mostHotCircles = 4
export const getHotCommunityList = async () =>
  (await read(communityAPI.hotCircles)).slice(0, mostHotCircles).map(circleOf)
export const getAllKnowledgeCommunityList = (
  params: Paging & { type: number; name: string; topicTypeId: string; topicId: string },
) => withCircles(communityAPI.circles, params)
export async function getAttentionCommunityList(params: Paging): Promise<Page<KnowledgeCircle>> {
  const { items, recordCount } = await withCircles(communityAPI.followedCircles, params)
  return { items: items.map(circle => ({ ...circle, isAttention: true })), recordCount }
}
export const getKnowledgeCommunityDetailById = async (id: string) =>
  circleOf(await read(pathWith(communityAPI.circle, { id }), { id }))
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
export const submitDiscuss = (comment: NewComment) =>
  sendKept(`article-comment/${comment.discussId}`, comment, form => postForm(communityAPI.comment, form))
/** `status` 0: comments need no review. */
export const replyCommentStatusApi = () => read(communityAPI.commentReview)
export const deleteDiscuss = (id: string) => http.delete(pathWith(communityAPI.ownComment, { id }))

// Writing.
export const getDraft = (shareId: string) => read(communityAPI.draft, { shareId })
export const saveDraft = (draft: DraftForm) => postForm(communityAPI.saveDraft, draft)
export const deleteDraft = (id: string) => http.delete(pathWith(communityAPI.removeDraft, { id }))
/** Answers the article's id where the service tells it. */
export function publishArticle(article: ArticleForm): Promise<{ id?: string; isEarlier?: boolean }> {
  const send = async (form: ArticleForm) => (await postForm(communityAPI.publish, form)).body
  return sendOrChange(
    'article/new',
    article,
    ({ title, contentText }) => title + contentText,
    send,
    id => send({ ...article, id }),
  )
}
