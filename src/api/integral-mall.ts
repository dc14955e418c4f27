import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** The points mall's front. */
export const imall = service({
  banner: 'exam/mall/banner' as Path<MallBanner[]>,
  category: 'exam/mall/goods-category' as Path<MallCategory[]>,
  recommendList: 'exam/mall/goods-front/recommend-list' as Path<MallGoods[]>,
  exchangeList: 'exam/mall/goods-front/exchange-list' as Path<MallGoods[]>,
  aggregateList: 'exam/mall/goods-front/aggregate-list' as Path<MallAggregate[]>,
  notice: 'exam/mall/announcement' as Path<MallNotice[]>,
  goodList: 'exam/mall/goods-front/page' as Path<Page<MallGoods>>,
  goodDetail: 'exam/mall/goods-front/:id' as Path<MallGoodsDetail>,
  validateOrder: 'exam/mall/order-front/validate-order' as Path<void>,
})

export const notice = service({
  noticeList: 'exam/mall/announcement/get-page' as Path<Page<MallNotice>>,
  noticeDetails: 'exam/mall/announcement/:id' as Path<MallNotice>,
})

export const myMall = service({
  myOrderList: 'exam/mall/order-front/my-order-list' as Path<Page<MallOrderRow>>,
  sureOrder: 'exam/mall/order-front/receipt' as Path<never, void>,
  orderDetails: 'exam/mall/order-front/order-detail' as Path<MallOrderDetail>,
  evaluationOrder: 'exam/mall/order-front/completeOrder' as Path<never, void>,
})

export const orderApi = service({
  setAddress: 'human/mall/receiving-address' as Path<never, void>,
  delAddress: 'human/mall/receiving-address/:id' as Path<never, void>,
  setDefaultAddress: 'human/mall/receiving-address/set-default/:id' as Path<never, void>,
  addressList: 'human/mall/receiving-address/personal' as Path<MallAddress[]>,
  pickupStationList: 'exam/mall/pick-up-station/list' as Path<PickupStation[]>,
  submitOrder: 'exam/mall/order-front' as Path<never, MallOrderRecord>,
  integralInfo: 'exam/mall/order-front/personal-integral' as Path<{ integral: number }>,
})

/** Points are whole numbers, not times 100. */
interface GoodsFacts {
  id: string
  name: string
  /** The price of one piece. */
  integral: number
  saleCount: number
  inventory: number
}
export interface MallGoods extends GoodsFacts {
  masterImgPath?: string
  categoryId: string
}
export interface MallGoodsDetail
  extends
    GoodsFacts,
    Ours<{
      categoryId: string
      /** What it is, as plain text. */
      description: string
    }> {
  images?: { path: string }[]
}

export interface MallCategory {
  id: string
  categoryName: string
}

export interface MallAggregate {
  /** A category, or "new" or "hot". */
  categoryName: string
  /** None in a category that is empty. */
  mallGoods?: MallGoods[]
}

export interface MallBanner {
  id: string
  path: string
  /** Ends in a kind ("detail" or "notices") and an id. */
  url?: string
  /** 2: the app. */
  clientType: number
}

export interface MallNotice {
  id: string
  title: string
  publisher: string
  publishTime: number
  summary?: string
  content: string
  isRead?: 0 | 1
}

/** An announcement of the company to the member. */
export interface SystemNotice {
  id: string
  title: string
  organization?: { name: string }
  publishTime: number
  content: string
  isRead?: 0 | 1
  announcementDetail?: { readStatus?: number }
}

export interface MallAddress {
  id: string
  recipient: string
  recipientNumber: string
  recipientAddress: string
  postcode?: string
  isDefault: 0 | 1
}

export interface PickupStation {
  id: string
  area: string
  pickUpPoint: string
}

/** The pending order: it outlives the way to the address book and back. */
export interface OrderInfo {
  curSelAddress: MallAddress | null
  /** "mode1": picked up at a station; else delivered. */
  distributionMode: string
  selPickupArea: string
  selPickupPoint: string
  goodsNum: string
  goodsNotes: string
}

export interface MallOrderForm {
  addressId?: string
  recipient?: string
  recipientAddress?: string
  recipientNumber?: string
  postCode?: string
  payType: 1
  /** 1 delivered, 2 picked up. */
  expressType: 1 | 2
  pickUpId: string
  notes: string
  /** One `OrderItem` in a list, as JSON text. */
  orderItems: string
  /** A repeated order is answered as the first time. */
  mark?: string
}

export interface OrderItem {
  goodsId: string
  goodsCount: number
}

export interface MallOrderRecord extends Ours<{ id: string; orderTime: number }> {
  expressType: 1 | 2
  area?: string
  pickUpPoint?: string
}
/** The same with what the member had typed. */
export type PlacedOrder = MallOrderRecord & Pick<MallOrderForm, 'notes' | 'recipientAddress'>

/** 1 to be sent, 2 on its way, 3 to be reviewed, 4 finished. */
export type MallOrderStatus = 1 | 2 | 3 | 4

interface OrderedGoods {
  name: string
  mallImage?: { path: string }
}
export interface MallOrderRow {
  id: string
  mallGoods: OrderedGoods
  goodsIntegral: number
  goodsCount: number
  itemIntegral: number
  /** Its id where the row has another one. */
  mallOrder: { id?: string; status: MallOrderStatus; expressType: 1 | 2 }
  /** 1: receipt can be confirmed; 2: the order can be reviewed. */
  sureflag: 0 | 1 | 2
}

export interface MallOrderDetail extends Ours<{
  goodsCount: number
  itemIntegral: number
  notes: string
  recipient: string
  recipientNumber: string
  recipientAddress: string
  pickUpPoint: string
  expressNumber: string
}> {
  mallGoods: OrderedGoods & { id: string }
  mallOrder: { status: MallOrderStatus; expressType: 1 | 2; orderTime: number }
}
