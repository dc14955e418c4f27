import { computed, reactive, ref } from 'vue'
import type {
  MallGoodsDetail,
  MallOrderForm,
  MallOrderRecord,
  OrderInfo,
  OrderItem,
  PlacedOrder,
} from '@/api/integral-mall'
import { errorCodeOf, showFailure } from '@/commons/feedback/failure'
import { attempt, whileBusy } from '@/commons/feedback/busy'
import { toast } from '@/commons/feedback/toast'
import { fromJson } from '@/commons/device/fromJson'
import { validators } from '@/commons/formats/validators'
import { sendKept, unanswered, whenSeen } from '@/commons/keeping/sendOnce'
import { useKeptText } from '@/commons/keeping/useKeptText'
import { t } from '@/commons/texts/i18n'
import { sideAnswer } from '@/commons/utils/calls'
import { useStore } from '@/store/useStore'

const pickUp = 'mode1'

/** What the member had chosen for an order that was sent. */
function choicesOf({ orderItems, expressType, notes, ...to }: MallOrderForm): Partial<OrderInfo> {
  const [item] = fromJson<OrderItem[]>(orderItems, [])
  return {
    goodsNum: String(item?.goodsCount ?? 1),
    goodsNotes: notes,
    distributionMode: expressType === 2 ? pickUp : '',
    ...(to.addressId && {
      curSelAddress: {
        id: to.addressId,
        recipient: to.recipient ?? '',
        recipientNumber: to.recipientNumber ?? '',
        recipientAddress: to.recipientAddress ?? '',
        postcode: to.postCode,
        isDefault: 0,
      },
    }),
  }
}

/** The order of one kind of goods: what is chosen, whether it can be placed, and placing it once. */
export function usePendingOrder(goods: () => MallGoodsDetail | undefined, goodsId: string) {
  const { state, commit, dispatch } = useStore()
  const mall = state.integralMall
  const place = `mall-order/${goodsId}`

  const order = computed(() => mall.orderInfo)
  const change = (fields: Partial<OrderInfo>) => commit('SET_ORDER_INFO', { ...mall.orderInfo, ...fields })

  // They begin empty: what was typed before comes back by itself.
  change({ goodsNotes: '' })
  const notes = computed({
    get: () => mall.orderInfo.goodsNotes,
    set: goodsNotes => change({ goodsNotes }),
  })
  const keptNotes = useKeptText(`mall-notes/${goodsId}`, notes)

  /** An order whose answer got lost: until it is answered, only the same one can be sent again. */
  const lost = ref(unanswered<MallOrderForm>(place))
  if (lost.value) change(choicesOf(lost.value))

  const isPickUp = computed(() => order.value.distributionMode === pickUp)
  const count = computed(() => Number(order.value.goodsNum))
  const total = computed(() => (goods()?.integral ?? 0) * (count.value || 0))
  const areas = computed(() => [...new Set(mall.stations.map(({ area }) => area))])
  const points = computed(() =>
    mall.stations
      .filter(({ area }) => area === order.value.selPickupArea)
      .map(({ pickUpPoint }) => pickUpPoint),
  )
  const station = computed(() =>
    mall.stations.find(
      ({ area, pickUpPoint }) =>
        area === order.value.selPickupArea && pickUpPoint === order.value.selPickupPoint,
    ),
  )

  /** Why the order cannot be placed; empty when it can. A later reason outweighs an earlier one. */
  function verifyContent(): string {
    const { selPickupArea, curSelAddress, goodsNotes } = order.value
    let message = ''
    if (isPickUp.value) {
      if (!selPickupArea) message = t('lkh.104956')
      else if (!station.value) message = t('lkh.104957')
    } else if (!curSelAddress) message = t('lkh.104963')
    if (!Number.isInteger(count.value) || count.value < 1) message = t('lkh.105008')
    if (!validators.checkEmoji.test(goodsNotes)) message = validators.checkEmoji.message
    if (message) return message
    if (mall.integral !== undefined && mall.integral < total.value) message = t('lkh.104987')
    if ((goods()?.inventory ?? 0) < count.value) message = t('lkh.104988')
    return message
  }

  function formOf(): MallOrderForm {
    const { curSelAddress: address, goodsNotes: notes } = order.value
    const delivered = !isPickUp.value && address
    return {
      ...(delivered && {
        addressId: address.id,
        recipient: address.recipient,
        recipientAddress: address.recipientAddress,
        recipientNumber: address.recipientNumber,
        postCode: address.postcode,
      }),
      payType: 1,
      expressType: isPickUp.value ? 2 : 1,
      pickUpId: isPickUp.value ? station.value!.id : '',
      notes,
      orderItems: JSON.stringify([{ goodsId, goodsCount: count.value } satisfies OrderItem]),
    }
  }

  const isSending = ref(false)
  let placed: MallOrderRecord | undefined
  /** Places the order and shows it. When that was not possible, the member was told. */
  async function submitNewOrder(show: (placed: PlacedOrder) => Promise<unknown>) {
    if (isSending.value) return
    const problem = lost.value ? '' : verifyContent()
    if (problem) return void toast(problem)
    isSending.value = true
    const form = lost.value ?? formOf()
    try {
      placed ??= await whileBusy(async () => {
        // What was sent before may have taken the points that are asked for here.
        if (!lost.value) await dispatch('validate_order', { orderItems: form.orderItems })
        return sendKept(place, form, orderData => dispatch('submitOrder', { orderData }))
      }, t('lkh.105060'))
      const { notes: typed, recipientAddress } = form
      await show({ ...placed, notes: typed, recipientAddress })
      // Until the member has seen that it was placed, another tap is meant for the same order.
      whenSeen(() => keptNotes.accepted(form.notes))
    } catch (failure) {
      lost.value = unanswered<MallOrderForm>(place)
      if (errorCodeOf(failure) === undefined && lost.value) toast(t('lkh.client.shop.lost'))
      else showFailure(failure)
    } finally {
      isSending.value = false
    }
  }

  let renewal = Promise.resolve(true)
  async function load() {
    if (!lost.value) renewal = dispatch('renewAddress')
    await Promise.all([
      sideAnswer(readStations()),
      sideAnswer(renewal),
      sideAnswer(dispatch('getIntegralInfo')),
    ])
  }
  async function readStations() {
    await dispatch('getPickupStationList')
    const sentTo = mall.stations.find(({ id }) => id === lost.value?.pickUpId)
    if (sentTo) change({ selPickupArea: sentTo.area, selPickupPoint: sentTo.pickUpPoint })
  }
  async function setPickUp(flag: boolean) {
    change({ distributionMode: flag ? pickUp : '' })
    if (flag && !mall.stations.length) await attempt(readStations)
  }

  return reactive({
    order,
    change,
    isPickUp,
    setPickUp,
    total,
    areas,
    points,
    balance: computed(() => mall.integral),
    isLocked: computed(() => Boolean(lost.value)),
    load,
    /** The address that is shown is the one of now, unless the order does without. */
    isAddressKnown: async () => isPickUp.value || (await renewal),
    submitNewOrder,
  })
}
