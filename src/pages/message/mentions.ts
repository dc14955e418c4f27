/*
 * Reads, updates and deletes mentions over one address and unwraps the body of each answer. Both
 * changes name their rows in the query, so the ids a and b go out as ?ids=a,b.
 */
import { messageAPI, type Mention } from '@/api/message'
import type { Page } from '@/api/records'
import { http, request } from '@/commons/http/client'

/** The ids travel as they are. */
const chosen = (ids: readonly string[]) => `${messageAPI.atMe}?ids=${ids.join(',')}`

export const getMyListApi = async (page: number, pageSize: number): Promise<Page<Mention>> =>
  (await request(messageAPI.atMe, { params: { page, pageSize } })).body
export const updateMyListStatusApi = async (ids: readonly string[]): Promise<unknown> =>
  (await http.put(chosen(ids))).body
export const deleteMyListApi = async (ids: readonly string[]): Promise<unknown> =>
  (await http.delete(chosen(ids))).body
