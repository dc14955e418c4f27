import { messageAPI, type MessageCounts } from '@/api/message'
import { request } from '@/commons/http/client'
import { newestOnly } from '@/commons/utils/calls'
import type { Context } from '../types'
import type { MessageState } from './state'

/** Against a race: only the latest response may set a counter. */
const turns = newestOnly()

/** The numbers of unread messages. A number may be text. */
export const counters = {
  async messageAllMessageNumber(_: Context<MessageState>): Promise<MessageCounts> {
    return (await request(messageAPI.allCounts)).body
  },
  async messageNoticeMessageNumber(_: Context<MessageState>): Promise<{ count?: number | string } | string> {
    return (await request(messageAPI.noticeCount)).body
  },
  async messageAtMyMessageNumber(_: Context<MessageState>): Promise<{ num?: number | string }> {
    return (await request(messageAPI.atCount)).body
  },
  /** Refreshes the numbers in the home page's header. If one cannot be loaded, it stays as it is. */
  async refreshMessageNumber({ commit, dispatch }: Context<MessageState>): Promise<void> {
    const isNewest = turns.begin()
    const told = (failure: unknown) => console.log('message counts:', failure)
    await Promise.all([
      dispatch('messageAllMessageNumber').then(
        ({ todoCount = 0, innerCount = 0, atCount = 0 }) =>
          isNewest() && commit('HOME_SET_RED_NUMBER', todoCount + innerCount + atCount),
        told,
      ),
      request(messageAPI.studyTaskCount).then(
        ({ body }) => isNewest() && commit('HOME_SET_TASK_NUMBER', body.recordCount ?? 0),
        told,
      ),
    ])
  },
}
