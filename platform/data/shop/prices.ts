/*
 * Makes the prices that courses carry, told apart by tipStatus, and holds the membership card that
 * one of them refers to.
 */
import { goodsTypes, type PriceInfo } from '../../../src/api/payments'

export const membershipCard = { id: 'card-1', name: '柏岭学习会员年卡', coin: 19900, coverPath: 'default_1' }

/** Prices of what is not free. Amounts are whole numbers, times 100. */
export const forCoins = (coin: number, discountCoin = coin): PriceInfo => ({
  tipStatus: 4,
  coin,
  discountCoin,
  cardName: '',
})
/**
 * The spread comes first, so that 5 replaces the 4 from forCoins.
 */
export const forMoney = (coin: number, discountCoin = coin): PriceInfo => ({
  ...forCoins(coin, discountCoin),
  tipStatus: 5,
})
export const forCardMembers: PriceInfo = {
  tipStatus: 2,
  coin: 0,
  discountCoin: 0,
  cardName: membershipCard.name,
  goodsId: membershipCard.id,
  goodsType: goodsTypes.card,
}
