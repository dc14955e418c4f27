import { goodsOrderAPI, paymentAPI, type GoodsType, type StudyOrder } from '@/api/payments'
import type { Page } from '@/api/records'
import { postForm, request } from '@/commons/http/client'

interface Paging {
  page: number
  pageSize: number
}

const read = async <T = any>(path: string, params: object = {}) => (await request<T>(path, { params })).body

export const getCloudToken = () => read<{ token: string }>(paymentAPI.cloudToken)
export const getPreOrderNo = (goodsId: string, goodsType: GoodsType, goodsNum: number) =>
  read<{ orderNo: string }>(paymentAPI.preOrderNo, { goodsId, goodsType, goodsNum })
export const getStudentOrderList = (params: Paging) =>
  read<Page<StudyOrder>>(paymentAPI.studentOrders, params)
export const getDistributionList = (params: Paging) =>
  read<Page<StudyOrder>>(paymentAPI.distributedOrders, params)
export const getAccountTotalAmount = (params: { accountType: 2; type: 1 }) =>
  read<{ totalAmount: number }>(paymentAPI.accountTotal, params)

export const getVipCardInfo = () => read(goodsOrderAPI.vipCard)
export const checkPayOwer = (params: object) => read(goodsOrderAPI.ownership, params)
export const getNewestCard = (params: object) => read(goodsOrderAPI.newestCard, params)
export const submitGoodsOrder = async (body: object) => (await postForm(goodsOrderAPI.submitOrder, body)).body
export const payGoodsOrder = async (body: object) => (await postForm(goodsOrderAPI.payment, body)).body
