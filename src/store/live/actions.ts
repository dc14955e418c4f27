/*
 * Gathers the requests of the live class pages as store actions, together with those for opening
 * classes and joining by link. The actions ignore the store's context and commit nothing; their
 * results go straight back to the caller. Some resolve to the body and others to the whole
 * response, as their return types show, so changing one form to the other affects its callers.
 * Creating a class, rating and checking text add a keeping or busy helper around the request.
 */
import { courseAPI } from '@/api/courseStudy'
import {
  liveAPI,
  type Gensee,
  type LiveBusiness,
  type LiveCreateForm,
  type LiveItem,
  type LiveReplay,
  type LiveRoomInfo,
  type RoomParams,
} from '@/api/live'
import { ratingAPI, type Rating } from '@/api/ratings'
import type { Page } from '@/api/records'
import { whileBusy } from '@/commons/feedback/busy'
import { toast } from '@/commons/feedback/toast'
import { postForm, postJson, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'
import { sendKept, type Marked } from '@/commons/keeping/sendOnce'
import { t } from '@/commons/texts/i18n'
import { sensitiveWordsIn } from '@/commons/texts/sensitiveWords'
import type { Context } from '../types'
import { joinLinkActions } from './joinLinks'
import { openingActions } from './opening'

type Subscribed = HttpResponse<{ subStatus: 0 | 1 }>

/** The record of a live class in the member's favourites. */
export interface LiveFavourite {
  businessId: string
  businessType: number
  collectName: string
  cover?: string
}

/** Replaces each character of the forbidden words by a star. */
export const maskWords = (text: string, words: readonly string[]) =>
  words.reduce((masked, word) => masked.replaceAll(word, '*'.repeat(word.length)), text)

/**
 * The actions below are written after the two spreads, so one of the same name would replace a
 * spread one.
 */
export default {
  ...openingActions,
  ...joinLinkActions,

  // The `id` is split off for the path; the remaining fields become the query, so `id` does not
  // appear there.
  getGenseeDetailDatas: async (
    _: Context,
    { id, ...params }: { id: string; branchId?: string; type?: string; businessId?: string },
  ): Promise<Gensee> => (await request(pathWith(liveAPI.genseeDetail, { id }), { params })).body,
  getDemandDatas: async (
    _: Context,
    params: { id: string; page: number; pageSize: number },
  ): Promise<Page<LiveReplay>> => (await request(liveAPI.replays, { params })).body,
  getStudentBusiness: (_: Context, liveId: string): Promise<HttpResponse<LiveBusiness[]>> =>
    request(pathWith(liveAPI.studentBusiness, { id: liveId })),
  getGenseeLoadTop: (
    _: Context,
    params: { page: number; pageSize: number; searchStatus: number },
  ): Promise<HttpResponse<Page<LiveItem>>> => request(liveAPI.list, { params }),

  // `joinType` is the literal type 2, so the compiler rejects a call with another value.
  joinGensee: async (
    _: Context,
    form: { id: string; userId: string; nickname: string; joinType: 2; portraitUri: string },
  ): Promise<RoomParams> => (await postForm(liveAPI.joinGensee, form)).body,
  liveRtcInfo: async (_: Context, { id }: { id: string }): Promise<LiveRoomInfo> =>
    (await request(liveAPI.liveRtcInfo, { params: { id } })).body,
  /** The result has no `uid` if the key is wrong. */
  secretKeyCheck: async (
    _: Context,
    form: { id: string; token: string; nickname?: string },
  ): Promise<{ uid?: string }> => (await postForm(liveAPI.secretKeyCheck, form)).body,

  // All new classes share the key `live/create`, as they have no id before the service answers.
  // The inner function unwraps the body, so the helper handles the `{ id }` object and not the
  // response.
  establishGensee: (_: Context, live: LiveCreateForm): Promise<{ id: string }> =>
    sendKept('live/create', live, async form => (await postForm(liveAPI.establishGensee, form)).body),
  // Takes the same form as creation but posts it directly, without a key.
  editGensessById: async (_: Context, live: LiveCreateForm): Promise<{ id: string }> =>
    (await postForm(liveAPI.editGensee, live)).body,

  // The service expects the id in the query, so the posted form stays empty. Cancelling below
  // works the same way and gives the same kind of answer.
  submitSub: (_: Context, genseeId: string): Promise<Subscribed> =>
    postForm(liveAPI.sub, {}, { params: { genseeId } }),
  submitCancelSub: (_: Context, genseeId: string): Promise<Subscribed> =>
    postForm(liveAPI.cancelSub, {}, { params: { genseeId } }),

  // Favourites use the course endpoints, shared with other content; `businessType` in the record
  // tells the kinds apart.
  saveCollect: (_: Context, favourite: LiveFavourite): Promise<HttpResponse<{ id: string }>> =>
    postForm(courseAPI.systemCollectUrl, favourite),
  delCollect: (_: Context, id: string): Promise<HttpResponse> =>
    request(pathWith(courseAPI.favourite, { id }), { method: 'delete' }),

  // The body may be `undefined`, so callers must handle a missing rating.
  getScore: (
    _: Context,
    { id, isLive }: { id: string; isLive?: string },
  ): Promise<HttpResponse<Rating | undefined>> =>
    request(pathWith(ratingAPI.own, { id }), { params: { isLive } }),
  // The rating is sent as JSON, unlike the forms above. `Marked` lets the caller pass the keeping
  // helper's mark along with it.
  submitScore: (
    _: Context,
    rating: { businessId: string; score: number; businessType: number; isLive?: string } & Marked,
  ): Promise<HttpResponse<{ avgScore: number }>> =>
    whileBusy(() => postJson(courseAPI.submitScoreUrl, rating)),

  /** The text with its forbidden words masked. The member is told which. */
  async minGanCi(_: Context, { text }: { text: string }): Promise<string> {
    // Just the lookup counts as busy; the message and the masking follow once the words are known.
    const words = await whileBusy(() => sensitiveWordsIn(text))
    if (words.length) toast({ message: t('lkh.213511905032146944', [words.join(',')]), duration: 4000 })
    // With the word "bad", "a bad day" becomes "a *** day": the length stays the same. Without any
    // words the text is returned unchanged and no message appears.
    return maskWords(text, words)
  },
}
