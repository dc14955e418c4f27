import type { CoinTrade } from '@/api/payments'
import { amountText } from '@/commons/formats/amounts'
import { t } from '@/commons/texts/i18n'

const kinds = [1, 2, 3, 4, 5, 6, 7, 8, 11, 12, 13, 14, 15]
export const tradeKind = (kind = 0) => (kinds.includes(kind) ? t(`lkh.client.shop.trade.${kind}`) : '')

const isIncome = ({ type }: Partial<CoinTrade>) => type === 1
export const direction = (trade: Partial<CoinTrade>) =>
  t(isIncome(trade) ? 'lkh.client.shop.income' : 'lkh.client.shop.expense')
export const signedAmount = (trade: Partial<CoinTrade>) =>
  `${isIncome(trade) ? '+' : '-'}${amountText(trade.tradeAmount)}`
