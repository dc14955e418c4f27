/*
 * Reads the member's points, grades and exchange rules, and sends exchanges. Most actions pass the
 * server's answer straight to the caller; `exchangeAvailable` is the one that also writes to the
 * state.
 */
import { pointsAPI, type ExchangeType, type PointsFlowRecord, type PointsSummary } from '@/api/points'
import type { Page } from '@/api/records'
import { postForm, read, request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { sendOnce } from '@/commons/keeping/sendOnce'
import { defineModule, type Callable } from '../types'

interface Interval {
  startTime: number | string
  endTime: number | string
}

/** The member's points, and what they can be exchanged for. */
const points = defineModule({
  state: () => ({
    /** How much of the chosen type can still be exchanged in this period. */
    available: 0,
  }),
  mutations: {},
  actions: {
    getIntegralApi: (): Promise<PointsSummary> => read(pointsAPI.summary),
    getIntegralGrade: () => read(pointsAPI.rules),
    getRatingRule: () => read(pointsAPI.levels),
    exchangeRule: (_, type: ExchangeType) => read(pointsAPI.exchangeRules, { type }),
    // The state keeps one number for all types, so a call for another type overwrites it. The
    // returned value is the one that belongs to the type asked for here.
    async exchangeAvailable({ state }, type: ExchangeType): Promise<number> {
      const { available } = await read(pointsAPI.available, { type })
      state.available = available
      return available
    },
    /** Exchanges points. Repeated taps and retries only count once. */
    toChange: (_, exchange: { type: ExchangeType; num: number }): Promise<HttpResponse> =>
      sendOnce('points', exchange, form => postForm(pointsAPI.exchange, form)),
    // Page and interval go into one query. Unlike the actions built on `read`, this returns the
    // whole response, so the page of records is in its `body`.
    getIntegralExchangeList: (
      _,
      params: { page: number; pageSize: number } & Interval,
    ): Promise<HttpResponse<Page<PointsFlowRecord>>> => request(pointsAPI.history, { params }),
  },
})
export default points

declare module '../types' {
  interface Mutations extends Callable<typeof points.mutations> {}
  interface Actions extends Callable<typeof points.actions> {}
}
