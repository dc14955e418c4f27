/*
 * Reads the member's data from the question-and-answer service and returns it without committing
 * anything. Lists of posts and answers are first turned into the common `AskMessage` entries,
 * while the other results are passed on as read. `index.ts` spreads these actions into its `own`
 * part, so their names share one space with all other profile actions.
 */
import { askBarAPI, type AskMessage, type AskReward, type ListedExpert } from '@/api/askBar'
import type { Page } from '@/api/records'
import { read } from '@/commons/http/client'
import { entriesOfAnswers, entriesOfPosts, ownEntries } from '../ask/entries'

type Entries = Promise<Page<AskMessage>>

/** The member's own questions, answers, subscriptions and rewards, and an expert's own data. */
export const profileAskActions = {
  // `timeOrder` comes after the spread, so the newest-first order wins over a value in `page`.
  // Unlike the next three lists, this one doesn't pass through `ownEntries`.
  getFollowContentDatas: async (_: unknown, page: { page: number; pageSize: number }): Entries =>
    entriesOfPosts(await read(askBarAPI.myContents, { ...page, timeOrder: 'desc' })),
  // Pages by an offset, `start`, and not by a page number like the lists around it.
  getFollowMyQuestionDatas: async (_: unknown, part: { start: number; pageSize: number }): Entries =>
    ownEntries(entriesOfPosts(await read(askBarAPI.myQuestions, part))),
  getFollowMyArticleDatas: async (_: unknown, page: { page: number; pageSize: number }): Entries =>
    ownEntries(entriesOfPosts(await read(askBarAPI.myArticles, page))),
  getFollowMyAnswerDatas: async (_: unknown, page: { page: number; pageSize: number }): Entries =>
    ownEntries(entriesOfAnswers(await read(askBarAPI.myAnswers, page))),
  getFollowAllDatas: (
    _: unknown,
  ): Promise<{ contentCount: number; expertCount: number; topicCount: number }> =>
    read(askBarAPI.followCounts),
  getMyAskExperts: (
    _: unknown,
    page: { typeId: string; page: number; pageSize: number },
  ): Promise<Page<ListedExpert>> => read(askBarAPI.myExperts, page),
  /** `result` is the number of topics that the member manages. */
  topicmanager: (_: unknown): Promise<{ result: number }> => read(askBarAPI.managedTopics),

  getMySubscribe: (_: unknown, page: { page: number; pageSize: number }): Promise<Page<ListedExpert>> =>
    read(askBarAPI.mySubscriptions, page),
  getMyRewardIntegral: (_: unknown): Promise<{ received: number; given: number }> =>
    read(askBarAPI.rewardSums),
  // `type` only chooses the address and isn't sent. Any value other than `'received'` reads the
  // given rewards.
  getReceivedAndGivenList: (
    _: unknown,
    { type, ...page }: { type: string; page: number; pageSize: number },
  ): Promise<Page<AskReward>> =>
    read(type === 'received' ? askBarAPI.receivedRewards : askBarAPI.givenRewards, page),
}
