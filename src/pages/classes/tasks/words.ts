import { classWeek } from '@/commons/items/mapper'

/** The name of a time's weekday. */
export const getWeek = (time: number): string => classWeek()[new Date(time).getDay()]!

const weekdays = '日一二三四五六'

/** The weekday of a date such as "2026-3-5", or of today: one character, or its digit with Sunday as "0". */
export function getWeekByDate(text?: string, asDigit = false): string {
  const [year, month, day] = (text ?? '').split('-').map(Number)
  const date = text ? new Date(year!, month! - 1, day) : new Date()
  return asDigit ? String(date.getDay()) : weekdays.charAt(date.getDay())
}

const numerals = '零一二三四五六七八九'
/** By the place from the right. The large ones stand after a nought, too. */
const units = ['', '十', '百', '千', '万', '十', '百', '千', '亿', '十']
const large = new Set([4, 8, 9])
const shortened = [
  ['零亿', '亿'],
  ['亿万', '亿'],
  ['零万', '万'],
  ['零零', '零'],
] as const

/** The whole part of a number in Chinese numerals; nothing for a text that is none. */
export function arabia_to_chinese(text: string): string | undefined {
  const plain = text.replace(/[, ]/g, '')
  if (Number.isNaN(Number(plain))) return undefined
  const digits = plain.split('.')[0]!
  if (digits.length > 10) return ''
  let words = [...digits]
    .map((digit, at) => {
      const place = digits.length - 1 - at
      return numerals.charAt(Number(digit)) + (digit !== '0' || large.has(place) ? units[place] : '')
    })
    .join('')
  while (shortened.some(([long]) => words.includes(long)))
    for (const [long, short] of shortened) words = words.replace(long, short)
  return words.replace(/^一十/, '十').replace(/零$/, '')
}
