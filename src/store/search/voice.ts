/*
 * Each action makes one request and resolves to content of the reply, not to the response itself.
 * Categories, configuration and access token are also committed to the search state, while a
 * dialogue reply goes to the caller alone.
 */
import { searchAPI, type UnitConfig } from '@/api/search'
import type { DialogueReply, DialogueRequest } from '@/api/voice'
import { postJson, request } from '@/commons/http/client'
import type { Context } from '../types'
import type { SearchState } from './index'

type SearchContext = Context<SearchState>

/** The dialogue of the voice search, and its spoken answers. */
export const voiceActions = {
  async getBotCategory({ commit }: SearchContext): Promise<Record<string, string>> {
    const { body } = await request(searchAPI.botCategory)
    // The last letter of this mutation's name is lower case, and the key has to match it exactly.
    commit('SEARCH_BOT_CATEGORy', body)
    return body
  },
  async unitConfig({ commit }: SearchContext): Promise<UnitConfig> {
    const { body } = await request(searchAPI.unitConfig)
    commit('SEARCH_UNIT_CONFIG', body)
    return body
  },
  async unitService(_: SearchContext, asked: DialogueRequest): Promise<DialogueReply> {
    return (await postJson(searchAPI.unitService, asked)).body
  },
  async getAccessToken({ commit }: SearchContext): Promise<string> {
    const { body } = await request(searchAPI.accessToken)
    // Just the token is kept and returned; other fields of the reply are dropped.
    commit('SEARCH_ACCESS_TOKEN', body.token)
    return body.token
  },
}
