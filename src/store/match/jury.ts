import { matchAPI, type ReviewedWorks } from '@/api/match'
import type { Page } from '@/api/records'
import { read, request } from '@/commons/http/client'
import { rowsOf } from '@/commons/http/rowsOf'

/** The entries that the signed-in judge has to mark. */
export const worksJuryApi = async (params: {
  page: number
  pageSize: number
  name?: string
  /** "0" for open ones, "1" for marked ones. */
  isScored?: string
}): Promise<Page<ReviewedWorks>> => (await request(matchAPI.myReviewWorks, { params })).body

export const getWorksIds = async (params: { ids: string }): Promise<ReviewedWorks[]> =>
  rowsOf(await read(matchAPI.reviewWorksByIds, params))
