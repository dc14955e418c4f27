import { goodsTypes } from '@/api/payments'
import { amountText } from '@/commons/formats/amounts'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

/** What the company calls its coins. */
export const coinName = () => rootVm.$store.getters.currencyName || t('lkh.103501').trim()

/**
 * The coins for an amount of money, with two decimals. Rounded, as floating-point numbers are not exact: 50 × 1.15 has to
 * be 57.5.
 */
export function coinsFor(price: number, rate = Number(rootVm.$store.state.sys.currency.exchangeRate) || 10) {
  return Math.round(Number((price * rate * 100).toPrecision(12))) / 100
}

const goodsWords: Record<number, string> = {
  [goodsTypes.coins]: 'lkh.103501',
  [goodsTypes.card]: 'lkh.103527',
  [goodsTypes.course]: 'lkh.105055',
  [goodsTypes.subject]: 'lkh.105075',
  [goodsTypes.class]: 'lkh.105076',
}
export const goodsWord = (goodsType?: number) => t(goodsWords[goodsType ?? -1] ?? '').trim()

/** An amount as goods are marked with: money "￥19.9", coins "19.9 学币". */
export const priceText = (amount: number, unitType: number, write = amountText) =>
  unitType === 2 ? `￥${write(amount)}` : `${write(amount)} ${coinName()}`
