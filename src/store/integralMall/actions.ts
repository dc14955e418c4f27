/*
 * Sends the requests of the points mall, in four groups that are merged into one object of
 * actions. Most actions hand the answer straight to the caller and leave the state alone.
 * Addresses, pickup stations and points are committed instead, and the caller reads them from the
 * state. Some actions resolve to the whole response and others to its body only, so check the
 * return type before using a result.
 */
import {
  imall,
  myMall,
  notice,
  orderApi,
  type MallAggregate,
  type MallBanner,
  type MallCategory,
  type MallGoods,
  type MallGoodsDetail,
  type MallNotice,
  type MallOrderDetail,
  type MallOrderForm,
  type MallOrderRecord,
  type SystemNotice,
} from '@/api/integral-mall'
import type { Page } from '@/api/records'
import { systemAPI } from '@/api/system'
import { postForm, putForm, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'
import type { Context } from '../types'
import type { IntegralMallState } from '.'

type MallContext = Context<IntegralMallState>

/** Filters for a category's goods. Empty limits are not sent. */
export interface GoodsQuery {
  id: string
  page: number
  pageSize: number
  /** 1 or 2: sorted by the time when the goods were added. */
  shelfTimeSort: number
  /** Encoded by the caller. */
  name: string
  /**
   * An empty text leaves this side of the range open. The number 0 is dropped in the same way, but
   * the text '0' is truthy and is sent.
   */
  integralStart: string | number
  integralEnd: string | number
}

/**
 * Unwraps the body of an answer. A failed request still rejects, so the actions that commit the
 * result leave the old state in place.
 */
const bodyOf = async <T>(answer: Promise<HttpResponse<T>>) => (await answer).body

const announcements = {
  getNoticeList: (
    _: MallContext,
    { page, pageSize }: { page: number; pageSize: number },
  ): Promise<Page<MallNotice>> => bodyOf(request(`${notice.noticeList}?page=${page}&pageSize=${pageSize}`)),
  getNoticeDetails: (_: MallContext, id: string): Promise<MallNotice> =>
    bodyOf(request(pathWith(notice.noticeDetails, { id }))),
  loadNoticeList: (): Promise<HttpResponse<SystemNotice[]>> => request(`${systemAPI.publicNotice}?from=1`),
  // `kind` is put into the address as it is, so it must not need encoding. With '1' the address is
  // the same as that of `loadNoticeList`.
  getSysNotice: (_: MallContext, kind: string): Promise<HttpResponse<SystemNotice[]>> =>
    request(`${systemAPI.publicNotice}?from=${kind}`),
}

const goods = {
  get_goods_detail: (_: MallContext, id: string): Promise<MallGoodsDetail> =>
    bodyOf(request(pathWith(imall.goodDetail, { id }))),
  getCategory: (): Promise<HttpResponse<MallCategory[]>> => request(imall.category),
  getBanner: (): Promise<HttpResponse<MallBanner[]>> => request(imall.banner),
  getNotice: (): Promise<HttpResponse<MallNotice[]>> => request(imall.notice),
  recommendList: (): Promise<HttpResponse<MallGoods[]>> => request(`${imall.recommendList}?size=5`),
  exchangeList: (): Promise<HttpResponse<MallGoods[]>> => request(`${imall.exchangeList}?size=5`),
  getAggregateList: (): Promise<HttpResponse<MallAggregate[]>> => request(`${imall.aggregateList}?size=5`),
  getGoodsList(
    _: MallContext,
    { id, page, pageSize, shelfTimeSort, name, integralStart, integralEnd }: GoodsQuery,
  ): Promise<HttpResponse<Page<MallGoods>>> {
    // The name is already encoded. As a parameter it would be encoded again.
    const address = `${imall.goodList}?id=${id}&page=${page}&pageSize=${pageSize}&shelfTimeSort=${shelfTimeSort}&name=${name}`
    return request(address, {
      params: { integralStart: integralStart || undefined, integralEnd: integralEnd || undefined },
    })
  },
}

const addresses = {
  // Returns nothing: the new list is found in `state.addressList`, where `renewAddress` reads it
  // after its dispatch.
  async getAddressList({ commit }: MallContext): Promise<void> {
    commit('SET_ADDRESS_LIST', await bodyOf(request(orderApi.addressList)))
  },
  /**
   * Reloads the delivery address. If it was deleted, the default address is used. Returns false if the address is now
   * another one: the member has to check it first.
   */
  async renewAddress({ state, commit, dispatch }: MallContext): Promise<boolean> {
    // Remembered before the reload, since the order may change while the request runs. If the
    // reload fails, the action rejects and the order stays as it was.
    const { curSelAddress: chosen } = state.orderInfo
    await dispatch('getAddressList')
    // The member may have chosen another address meanwhile.
    if (state.orderInfo.curSelAddress?.id !== chosen?.id) return false
    // The chosen address is looked up again by id, so edits to it are picked up. If address 7 was
    // chosen and still exists, its new record is used and the result is true. If 7 is gone and 3
    // is the default, 3 is used and the result is false. Without a default, the order has no
    // address and the result is false.
    const curSelAddress =
      state.addressList.find(({ id }) => id === chosen?.id) ??
      state.addressList.find(({ isDefault }) => isDefault === 1) ??
      null
    commit('SET_ORDER_INFO', { ...state.orderInfo, curSelAddress })
    // Also true if there was no address before and there is none now, so true alone does not mean
    // that the order has an address.
    return curSelAddress?.id === chosen?.id
  },
  // Changes nothing in the state, and neither does `deleteAddress`. Dispatch `getAddressList` or
  // `renewAddress` afterwards to see the effect.
  async setDefaultAddress(_: MallContext, { addressId }: { addressId: string }): Promise<void> {
    await putForm(pathWith(orderApi.setDefaultAddress, { id: addressId }))
  },
  async deleteAddress(_: MallContext, { addressId }: { addressId: string }): Promise<void> {
    await request(pathWith(orderApi.delAddress, { id: addressId }), { method: 'delete' })
  },
}

const orders = {
  validate_order: (_: MallContext, { orderItems }: { orderItems: string }): Promise<HttpResponse> =>
    request(imall.validateOrder, { params: { orderItems } }),
  async getPickupStationList({ commit }: MallContext): Promise<void> {
    commit('SET_PICKUP_STATIONS', await bodyOf(request(orderApi.pickupStationList)))
  },
  // Keeps only the points from the answer. They are not updated by other actions, so dispatch this
  // again when a current value is needed.
  async getIntegralInfo({ commit }: MallContext): Promise<void> {
    const { integral } = await bodyOf(request(orderApi.integralInfo))
    commit('SET_MALL_INTEGRAL', integral)
  },
  // Sends the form that the caller has built, not `state.orderInfo`, and leaves that order
  // unchanged.
  submitOrder: (_: MallContext, { orderData }: { orderData: MallOrderForm }): Promise<MallOrderRecord> =>
    bodyOf(postForm(orderApi.submitOrder, orderData)),
  getOrderDetails: (_: MallContext, { id }: { id: string }): Promise<HttpResponse<MallOrderDetail>> =>
    request(myMall.orderDetails, { params: { id } }),
  /** Completes an order after its review. */
  evaluationOrder: (_: MallContext, { orderId }: { orderId: string }): Promise<HttpResponse> =>
    putForm(myMall.evaluationOrder, { orderId }),
}

/**
 * The keys are the names listed in `lazyActions` in this folder's index, so adding or renaming an
 * action means changing both places. A name used in two groups would silently resolve to the later
 * one.
 */
export default { ...announcements, ...goods, ...addresses, ...orders }
