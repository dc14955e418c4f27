import { storedLanguage } from '../texts/i18n'

/* Scores, prices, coins, credits, class hours and rates are stored as whole numbers, times 100. */

type Stored = number | string | null | undefined

/** 1990 becomes 19.9; a missing amount is 0. */
export const amount = (stored: Stored): number => Number(stored || 0) / 100

/** The whole number to send for an entered amount: 19.9 becomes 1990. */
export const toStored = (typed: number | string): number => Math.round(Number(typed) * 100)

/** Without trailing zeros, for prices and balances: "19.9" */
export const amountText = (stored: Stored): string => String(amount(stored))

/** With two decimals, for orders, average scores and rates: "19.90" */
export const exactAmountText = (stored: Stored): string => amount(stored).toFixed(2)

/** 8750 becomes "87.50%" */
export const rateText = (stored: Stored): string => `${exactAmountText(stored)}%`

/** With one decimal unless it is 0, for exam scores: 1250 becomes "12.5", 1299 "13" */
export const scoreText = (stored: Stored): string => amount(stored).toFixed(1).replace(/\.0$/, '')

const locale = () => storedLanguage().replace('_', '-')

/** A count with thousands separators. A rate stays as it is, a missing count is empty. */
export function numberFormatData(count: Stored): string {
  if (count === null || count === undefined || count === '') return ''
  const number = Number(count)
  return Number.isNaN(number) ? String(count) : number.toLocaleString(locale())
}

/** A short count for cards: from ten thousand on with a unit, such as "1.2万" or "12K". */
export function numberWithUnit(count: Stored): string {
  const number = Number(count || 0)
  return number < 10_000
    ? String(number)
    : number.toLocaleString(locale(), { notation: 'compact', maximumFractionDigits: 1 })
}
