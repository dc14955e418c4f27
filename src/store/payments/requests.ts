/*
 * Request functions for payments and goods orders, which keep no state and leave failures to the
 * caller.
 */
import { goodsOrderAPI, paymentAPI, type GoodsType } from '@/api/payments'
import { postForm, read } from '@/commons/http/client'

interface Paging {
  page: number
  pageSize: number
}

export const getCloudToken = () => read(paymentAPI.cloudToken)
/**
 * `payOrder` requests this together with the cloud token, so neither can depend on the other. If
 * either fails, the payment page is not opened.
 */
export const getPreOrderNo = (goodsId: string, goodsType: GoodsType, goodsNum: number) =>
  read(paymentAPI.preOrderNo, { goodsId, goodsType, goodsNum })
export const getStudentOrderList = (params: Paging) => read(paymentAPI.studentOrders, params)
export const getDistributionList = (params: Paging) => read(paymentAPI.distributedOrders, params)
export const getAccountTotalAmount = (params: { accountType: 2; type: 1 }) =>
  read(paymentAPI.accountTotal, params)

export const getVipCardInfo = () => read(goodsOrderAPI.vipCard)
export const checkPayOwer = (params: object) => read(goodsOrderAPI.ownership, params)
export const getNewestCard = (params: object) => read(goodsOrderAPI.newestCard, params)
/**
 * `postForm` resolves to the whole response, so the body is unwrapped here, as in `payGoodsOrder`.
 */
export const submitGoodsOrder = async (body: object) => (await postForm(goodsOrderAPI.submitOrder, body)).body
export const payGoodsOrder = async (body: object) => (await postForm(goodsOrderAPI.payment, body)).body
