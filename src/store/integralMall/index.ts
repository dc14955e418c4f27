/*
 * Defines the state that the mall's pages share and the mutations that change it. Each mutation
 * replaces one whole value. The actions are only listed by name here, next to the function that
 * imports their code from `./actions`; four of them commit results back through these mutations.
 * The declarations at the end add the module to the types of the whole store.
 */
import type { MallAddress, OrderInfo, PickupStation } from '@/api/integral-mall'
import { lazyActions } from '../lazyActions'
import { defineModule, type Callable } from '../types'

export interface IntegralMallState {
  addressList: MallAddress[]
  orderInfo: OrderInfo
  stations: PickupStation[]
  /** The member's available points; `undefined` until they are loaded. */
  integral?: number
}

/**
 * A function, so that each new state gets its own object. The quantity is a text, '1', not a
 * number.
 */
const newOrder = (): OrderInfo => ({
  curSelAddress: null,
  distributionMode: '',
  selPickupArea: '',
  selPickupPoint: '',
  goodsNum: '1',
  goodsNotes: '',
})

/** The points mall: its goods, the current order and the member's addresses. */
const integralMall = defineModule({
  state: (): IntegralMallState => ({
    addressList: [],
    orderInfo: newOrder(),
    stations: [],
    integral: undefined,
  }),
  mutations: {
    SET_ADDRESS_LIST: (state, addresses: MallAddress[]) => void (state.addressList = addresses),
    // Replaces the order completely. To change one field, spread the current order first, as
    // `renewAddress` does; otherwise the other fields are lost.
    SET_ORDER_INFO: (state, order: OrderInfo) => void (state.orderInfo = order),
    SET_PICKUP_STATIONS: (state, stations: PickupStation[]) => void (state.stations = stations),
    SET_MALL_INTEGRAL: (state, integral: number) => void (state.integral = integral),
  },
  actions: lazyActions(
    () => import('./actions'),
    [
      'getNoticeList',
      'getNoticeDetails',
      'get_goods_detail',
      'validate_order',
      'loadNoticeList',
      'getSysNotice',
      'getCategory',
      'getBanner',
      'getNotice',
      'recommendList',
      'exchangeList',
      'getAggregateList',
      'getGoodsList',
      'getAddressList',
      'renewAddress',
      'setDefaultAddress',
      'deleteAddress',
      'getPickupStationList',
      'getIntegralInfo',
      'submitOrder',
      'getOrderDetails',
      'evaluationOrder',
    ],
  ),
})
export default integralMall

declare module '../types' {
  interface RootState {
    integralMall: IntegralMallState
  }
  // Derived from the module, so a new mutation gets its type without a change here.
  interface Mutations extends Callable<typeof integralMall.mutations> {}
  interface Actions extends Callable<typeof integralMall.actions> {}
}
