/*
 * Loads notices by page or singly, and deletes them or marks them as read through one shared PUT
 * helper. Only those two changes dispatch `refreshMessageNumber`. Results go back to the caller,
 * and nothing here commits to the store.
 */
import { messageAPI, type ListedNotice, type ReadNotice } from '@/api/message'
import type { Page } from '@/api/records'
import { whileBusy } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { thisPage } from '@/commons/feedback/thisPage'
import { http, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { t } from '@/commons/texts/i18n'
import type { Context } from '../types'
import type { MessageState } from './state'

type MessageContext = Context<MessageState>

/** Sends several ids, joined by commas. */
const change = async ({ dispatch }: MessageContext, path: string, ids: string): Promise<unknown> => {
  // The joining commas are encoded too: "3,5" is sent as `ids=3%2C5`.
  const { body } = await http.put(`${path}?ids=${encodeURIComponent(ids)}`)
  // Reached only if the PUT succeeded. It is not awaited, so the caller gets its result without
  // waiting for the refresh.
  void dispatch('refreshMessageNumber')
  return body
}

export const notices = {
  async getMessageNoticeDatas(
    _: MessageContext,
    params: { page: number; pageSize: number; readStatus?: number },
  ): Promise<Page<ListedNotice>> {
    return (await request(messageAPI.homeMessageNotice_URL, { params })).body
  },

  /** Loads a notice. After an error, the member is sent back to the previous page. */
  async getMessageDetails(_: MessageContext, { id }: { id: string }): Promise<ReadNotice> {
    // Taken before the request, as the member may have moved on by the time it fails.
    const here = thisPage()
    try {
      const path = pathWith(messageAPI.homeMessageDetails_URL, { id })
      return (await whileBusy(() => request(path))).body
    } catch (failure) {
      showFailure(failure, { always: t('lkh.client.message.noticeFailed') })
      here.back()
      // Rethrown so that the caller does not go on without a notice.
      throw failure
    }
  },

  deleteMessageNoticeSomeOne: (context: MessageContext, ids: string): Promise<unknown> =>
    change(context, messageAPI.homeMessageDeleteSomeOne_URL, ids),

  readMessageNotices: (context: MessageContext, ids: string): Promise<unknown> =>
    change(context, messageAPI.readNotices, ids),
}
