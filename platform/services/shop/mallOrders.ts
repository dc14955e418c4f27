/*
 * Takes orders for goods paid with points, follows them through their states and keeps the
 * members' addresses. An order is checked against stock and points, then paid, then taken from
 * stock, and only then stored, with copies of price and recipient. Rows for the list and the
 * detail are built by the same function. Whatever a member names by id passes an ownership check
 * before it is shown or changed.
 */
import type { Platform } from '../../types'
import {
  imall,
  myMall,
  orderApi,
  type MallOrderDetail,
  type MallOrderRecord,
  type MallOrderRow,
  type OrderItem,
} from '../../../src/api/integral-mall'
import { errorCodes, fromText, pageOf, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import { shopCodes, type MallOrder } from '../../data/shop'
import { stations } from '../../data/shop/goods'

/** Orders of the points mall, and where they go. */
export function mallOrders({ get, post, put, remove, data, now }: Platform) {
  const { goods, mallOrders: orders, addresses } = data.shop

  // Serves orders and addresses alike, as it needs only a memberId. It returns the record itself,
  // so callers can wrap a lookup in it and go on.
  const own = <T extends { memberId: string }>(member: Member, record: T) =>
    record.memberId === member.id ? record : refuse(errorCodes.noRights, 'Not yours', 403)

  /** Stock and points as they are at this moment. */
  function checked(member: Member, orderItems: unknown) {
    // Only the first item counts; any others in the list are ignored.
    const [item] = fromText<OrderItem[]>(orderItems, [])
    // A missing item gives NaN, which is no integer, so it is refused together with 0, negative
    // numbers and 1.5.
    const count = Number(item?.goodsCount)
    if (!item || !Number.isInteger(count) || count < 1) refuse(3, 'Nothing is ordered')
    const record = goods.require(item!.goodsId)
    if (record.inventory < count) refuse(shopCodes.soldOut, 'Sold out')
    // The whole sum has to be there: 3 pieces at 200 need 600 points.
    if (member.points < record.integral * count) refuse(errorCodes.tooFewPoints, 'Too few points')
    return { record, count }
  }

  // Runs the same check as an order does but changes nothing. Submitting checks again, since stock
  // and points can change between the two requests.
  get(imall.validateOrder, ({ member, query }) => {
    checked(member, query.orderItems)
    return {}
  })
  post(orderApi.submitOrder, ({ member, form }): MallOrderRecord => {
    const { record, count } = checked(member, form.orderItems)
    const isPickedUp = Number(form.expressType) === 2
    const station = stations.find(({ id }) => id === form.pickUpId)
    const address = addresses.find(form.addressId)
    // Picking up needs a known station, delivery an address of this member. An unknown address
    // yields undefined, which differs from any member id and is refused as well. This has to stand
    // before the points move, or a member would pay for an order that is then refused.
    if (isPickedUp ? !station : address?.memberId !== member.id) refuse(3, 'Nowhere to send it')
    // Points go first: if this throws, stock and sales are untouched and no order exists.
    data.pointsBook.movePoints({
      from: member,
      amount: record.integral * count,
      why: 'purchase',
      item: record.name,
    })
    record.inventory -= count
    record.saleCount += count
    // Price and recipient are copied, so a later change to the goods or the address does not alter
    // an order already placed.
    const order = orders.insert({
      memberId: member.id,
      goodsId: record.id,
      goodsCount: count,
      goodsIntegral: record.integral,
      expressType: isPickedUp ? 2 : 1,
      status: 1,
      orderTime: now(),
      notes: String(form.notes ?? ''),
      ...(isPickedUp
        ? { stationId: station!.id }
        : {
            recipient: address!.recipient,
            recipientNumber: address!.recipientNumber,
            recipientAddress: address!.recipientAddress,
          }),
    })
    return {
      id: order.id,
      expressType: order.expressType,
      area: station?.area,
      pickUpPoint: station?.pickUpPoint,
      orderTime: order.orderTime,
    }
  })

  // The sum uses the price stored in the order, for example 200 * 3 = 600, while the name is read
  // from the goods as they are now. The sureflag is 1 at status 2, 2 at status 3 and 0 otherwise.
  function rowOf(order: MallOrder): MallOrderRow {
    const { id, goodsCount, goodsIntegral, status, expressType } = order
    const { name } = goods.require(order.goodsId)
    return {
      id,
      mallGoods: { name, mallImage: { path: `/mall/goods/${order.goodsId}` } },
      goodsIntegral,
      goodsCount,
      itemIntegral: goodsIntegral * goodsCount,
      mallOrder: { status, expressType },
      sureflag: status === 2 ? 1 : status === 3 ? 2 : 0,
    }
  }
  // Filtering comes after rowOf because the name to search is in the row, not in the order, and
  // before pageOf so that pages hold only matches.
  get(myMall.myOrderList, ({ member, query }) =>
    pageOf(
      orders
        .where({ memberId: member.id })
        .reverse()
        .map(rowOf)
        .filter(
          ({ mallOrder, mallGoods: { name } }) =>
            (!query.status || mallOrder.status === Number(query.status)) && name.includes(query.name ?? ''),
        ),
      query,
    ),
  )
  get(myMall.orderDetails, ({ member, query }): MallOrderDetail => {
    const order = own(member, orders.require(query.id))
    const station = stations.find(({ id }) => id === order.stationId)
    const { orderTime, notes, recipient, recipientNumber, recipientAddress, expressNumber } = order
    const { mallGoods, mallOrder, goodsCount, itemIntegral } = rowOf(order)
    return {
      mallGoods: { ...mallGoods, id: order.goodsId },
      mallOrder: { ...mallOrder, orderTime },
      goodsCount,
      itemIntegral,
      notes,
      recipient,
      recipientNumber,
      recipientAddress,
      expressNumber,
      pickUpPoint: station && `${station.area} ${station.pickUpPoint}`,
    }
  })
  /** An order goes on by one state, and only from the one that it waits in. */
  const advance = (path: string, from: 2 | 3) =>
    put(path, ({ member, form }) => {
      const order = own(member, orders.require(form.orderId))
      // An order at 2 goes to 3, one at 3 goes to 4. One that is already past the state is
      // answered without a change, so sending the same request twice does not move it two steps.
      // One that has not reached it is refused.
      if (order.status === from) order.status = (from + 1) as 3 | 4
      else if (order.status < from) refuse(errorCodes.noRights, 'Not yet')
      return {}
    })
  advance(myMall.sureOrder, 2)
  advance(myMall.evaluationOrder, 3)

  get(orderApi.pickupStationList, () => stations)
  get(orderApi.integralInfo, ({ member }) => ({ integral: member.points }))

  const addressesOf = ({ id: memberId }: Member) => addresses.where({ memberId })
  // Sets every address of the member, 1 for the match and 0 for the rest, so one default remains.
  // The id must belong to the member, or all would end up at 0; the caller checks that first.
  const makeDefault = (member: Member, id: string) => {
    for (const address of addressesOf(member)) address.isDefault = address.id === id ? 1 : 0
  }
  get(orderApi.addressList, ({ member }) => addressesOf(member).map(({ memberId: _, ...address }) => address))
  post(orderApi.setAddress, ({ member, form }) => {
    const { id, recipient, recipientNumber, recipientAddress, postcode = '' } = form
    if (!recipient || !recipientNumber || !recipientAddress) refuse(3, 'The address is not complete')
    const fields = { recipient, recipientNumber, recipientAddress, postcode }
    // Changing an address leaves its default flag alone, as the fields do not include it. A new
    // one becomes the default only when the member has no other.
    if (id) Object.assign(own(member, addresses.require(id)), fields)
    else addresses.insert({ ...fields, memberId: member.id, isDefault: addressesOf(member).length ? 0 : 1 })
    return {}
  })
  put(orderApi.setDefaultAddress, ({ member, params }) => {
    makeDefault(member, own(member, addresses.require(params.id)).id)
    return {}
  })
  remove(orderApi.delAddress, ({ member, params }) => {
    addresses.remove(own(member, addresses.require(params.id)).id)
    return {}
  })
}
