/*
 * Turns a coin trade into words for the page: its kind, its direction and its signed amount.
 */
import type { CoinTrade } from '@/api/payments'
import { amountText } from '@/commons/formats/amounts'
import { t } from '@/commons/texts/i18n'

/**
 * 9 and 10 are not among the kinds, so they give an empty text, as a missing kind does.
 */
const kinds = [1, 2, 3, 4, 5, 6, 7, 8, 11, 12, 13, 14, 15]
export const tradeKind = (kind = 0) => (kinds.includes(kind) ? t(`lkh.client.shop.trade.${kind}`) : '')

const ways: Record<number, { text: string; sign: string } | undefined> = {
  1: { text: 'lkh.client.shop.income', sign: '+' },
  2: { text: 'lkh.client.shop.expense', sign: '-' },
}
/** A trade may not say which way its coins went. */
const wayOf = ({ type = 0 }: Partial<CoinTrade>) => ways[type]
export const direction = (trade: Partial<CoinTrade>) => t(wayOf(trade)?.text ?? '')
/**
 * The sign comes from the trade's type, not from its amount; an unknown type shows the amount
 * without one.
 */
export const signedAmount = (trade: Partial<CoinTrade>) =>
  (wayOf(trade)?.sign ?? '') + amountText(trade.tradeAmount)
