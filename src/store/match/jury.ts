import { matchAPI, type ReviewedWorks } from '@/api/match'
import type { Page } from '@/api/records'
import { read, request } from '@/commons/http/client'
import { rowsOf } from '@/commons/http/rowsOf'

/** The works that the signed-in judge has to mark: for the pages of the jury. */
export const worksJuryApi = async (params: {
  page: number
  pageSize: number
  name?: string
  /** "0" those that wait, "1" those that are marked. */
  isScored?: string
}): Promise<Page<ReviewedWorks>> => (await request(matchAPI.myReviewWorks, { params })).body

export const getWorksIds = async (params: { ids: string }): Promise<ReviewedWorks[]> =>
  rowsOf(await read(matchAPI.reviewWorksByIds, params))
