/*
 * Sends to the platform what a member does with posts, answers, topics and experts. Simple
 * requests go through four small senders at the top: `change` and `remove` run inside `whileBusy`,
 * `mark` and `unmark` don't. No action here commits a mutation or writes to the state, so entries
 * in the store's lists stay as they are until a caller edits them. Reports, subscriptions and
 * rewards go through `sendOnce`, each with a key made of a prefix and an id.
 */
import { askBarAPI, askExpertAPI, type Done, type OwnMark, type Yes } from '@/api/askBar'
import type { Path } from '@/api/service'
import { systemAPI } from '@/api/system'
import { whileBusy } from '@/commons/feedback/busy'
import { accepted } from '@/commons/http/accepted'
import { http, postForm, putForm, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { sendOnce } from '@/commons/keeping/sendOnce'
import type { Context } from '../types'
import type { AskState } from './state'

type AskContext = Context<AskState>

/**
 * Sends the id twice, in the path and in the form, and returns the body of the answer. The result
 * type follows from the path that is passed in.
 */
const change = <R>(path: Path<any, R>, id: string): Promise<R> =>
  whileBusy(async () => (await putForm(pathWith(path, { id }), { id })).body)
/**
 * The request of `unmark` inside `whileBusy`. Likes and follows call `unmark` directly and so run
 * without it.
 */
const remove = <R>(path: Path<any, R>, id: string): Promise<R> => whileBusy(() => unmark(path, id))
const mark = async (path: Path<any, OwnMark>, form: object): Promise<OwnMark> =>
  (await postForm(path, form)).body
const unmark = async <R>(path: Path<any, R>, id: string): Promise<R> =>
  (await http.delete<R>(pathWith(path, { id }))).body

/** The post itself ("self") or one of its answers. */
interface Target {
  /**
   * A plain string, so a wrong value isn't caught by the type: whatever differs from the one value
   * that an action compares with takes the other path.
   */
  type: string
  id: string
}

/** Actions on posts, answers, topics and experts. The callers show the result. */
export const interactionActions = {
  setPraise: (_: AskContext, like: { objectId: string; objectType: number }): Promise<OwnMark> =>
    mark(askBarAPI.praise, like),
  deletePraise: (_: AskContext, { id }: { id: string }): Promise<void> => unmark(askBarAPI.ownPraise, id),
  // Both directions give an object with an `id`, so a caller can store it either way: adding
  // returns the platform's answer, and deleting sets `id: null` last, which wins over an id in the
  // answer. For { type: 'delete', id: '7' }, a DELETE for 7 is sent and the result has the id
  // null. When adding, the two fields are picked one by one so that `type: 'add'` isn't sent.
  addOrDeleteFollow: (
    _: AskContext,
    follow: { type: 'add'; businessId: string; businessType: number } | { type: 'delete'; id: string },
  ): Promise<OwnMark & Done> =>
    follow.type === 'add'
      ? mark(askBarAPI.follow, { businessId: follow.businessId, businessType: follow.businessType })
      : accepted(unmark(askBarAPI.ownFollow, follow.id)).then(done => ({ ...done, id: null })),
  attentionExpertMessage: (_: AskContext, { id, type }: { id: string; type: '1' }): Promise<OwnMark> =>
    mark(askBarAPI.follow, { businessId: id, type }),
  deleteActiveExpertMessage: (_: AskContext, id: string): Promise<Done> => unmark(askBarAPI.ownFollow, id),
  /** Saves the topics and experts that a member chooses on the first visit. Ids are joined by commas. */
  saveTopicAndExpertUrl: (_: AskContext, chosen: { topics: string; experts: string }): Promise<Done> =>
    whileBusy(async () => (await postForm(askBarAPI.saveTopicAndExpertUrl, chosen)).body),

  // The key contains just the id of what is reported, so two reports on the same post share a key
  // even if their type or note differs.
  postReport: (
    _: AskContext,
    report: { businessId: string; businessType: number | string; type: string; accuseNote: string },
  ): Promise<void> =>
    whileBusy(
      async () =>
        (await sendOnce(`report/${report.businessId}`, report, form => postForm(askBarAPI.reportUrl, form)))
          .body,
    ),
  deleteSomeOneMessageQuestion: (_: AskContext, { id }: { id: string }): Promise<Yes> =>
    remove(askBarAPI.deleteQuestionUrl, id),
  deleteSomeOneMessageDiscuss: (_: AskContext, { id }: { id: string }): Promise<Yes> =>
    remove(askBarAPI.deleteSomeOneMessageUrl, id),
  askCloseSomeOneMessageDatas: (_: AskContext, { id }: { id: string }): Promise<Yes> =>
    change(askBarAPI.askCloseSomeOneMessageUrl, id),
  askActionSomeOneMessageDatas: (_: AskContext, { id }: { id: string }): Promise<Yes> =>
    change(askBarAPI.askActionSomeOneMessageUrl, id),
  addBoutiqueQuesetionSelfOrReply: (_: AskContext, { type, id }: Target): Promise<void> =>
    change(
      type === 'self' ? askBarAPI.addBoutiqueQuestionSelftUrl : askBarAPI.addBoutiqueQuestionReplytUrl,
      id,
    ),
  deleteBoutiqueQuesetionSelfOrReply: (_: AskContext, { type, id }: Target): Promise<void> =>
    change(
      type === 'self' ? askBarAPI.deleteBoutiqueQuestionSelftUrl : askBarAPI.deleteBoutiqueQuestionReplytUrl,
      id,
    ),
  // Here `type` gives the direction, not the target: 'top' pins the answer, and any other value,
  // 'self' too, unpins it.
  topReply: (_: AskContext, { type, id }: Target): Promise<void> =>
    change(type === 'top' ? askBarAPI.topReplyUrl : askBarAPI.untopReplyUrl, id),

  /** Reports that a post was opened. */
  async getJFPower(_: AskContext, { id }: { id: string }): Promise<void> {
    // The id goes into `params`, not into a form, and the body of the answer is dropped.
    // `getArticleDetail` in outsideReads.ts sends the same request for its body.
    await request(askBarAPI.articleDetailUrl, { method: 'post', params: { businessId: id } })
  },
  async doShareAskCount(_: AskContext, postId: string): Promise<void> {
    await postForm(askBarAPI.shareCount, { id: postId })
  },

  postSubscribeSubmit: (_: AskContext, form: { expertId: string; clientVersion: 'app' }): Promise<unknown> =>
    whileBusy(() =>
      sendOnce(`subscribe/${form.expertId}`, form, sent => postForm(askExpertAPI.subscribe, sent)),
    ),
  /** Gives points to the author of a post. */
  sendReward: (
    _: AskContext,
    reward: {
      /**
       * Also part of the `sendOnce` key: two rewards for one post share it even if their points
       * differ.
       */
      businessId: string
      businessType?: string
      title?: string
      /** The member who gets them. */
      rewardMemberId?: string
      integral: number
    },
  ): Promise<unknown> =>
    whileBusy(() =>
      sendOnce(`reward/${reward.businessId}`, reward, sent => postForm(systemAPI.getReward, sent)),
    ),
}
