/*
 * Handles the member's first check of the profile. The member's own record goes into the home
 * state and is also returned, while the two posts, one for the finished check and one for followed
 * topics, commit nothing and only hand back the server's response.
 */
import { askBarAPI } from '@/api/askBar'
import { profileAPI, type MemberRecord } from '@/api/profile'
import { postForm, request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import type { Context } from '../types'
import type { HomeState } from './state'

/** After the first sign-in, members check their profile. */
export const firstCheckActions = {
  async getHomeUser({ commit }: Context<HomeState>): Promise<MemberRecord> {
    const { body } = await request(profileAPI.selfMessage)
    commit('HOME_SET_USER_DATAS', body)
    return body
  },
  /** Saves that the member has done this. */
  setFirst: (_: Context<HomeState>, id: string): Promise<HttpResponse> =>
    postForm(profileAPI.passedFirstCheck, { id }),
  setTopicFollow: (
    _: Context<HomeState>,
    follow: { memberId: string; topicIds: string },
  ): Promise<HttpResponse> => postForm(askBarAPI.followTopics, follow),
}
