import { numberWithUnit } from '@/commons/formats/amounts'
import { t } from '@/commons/texts/i18n'

/** Other languages than Chinese do not count in ten thousands. */
const inTenThousands = (count: number, write: (count: number) => string | number) => {
  const unit = t('lkh.104630')
  return unit === '万' ? `${write(count / 10_000)}${unit}` : numberWithUnit(count)
}

/** Above ten thousand with one decimal and its unit: 25300 is "2.5万". */
export const shortCount = (count = 0): string =>
  count > 10_000 ? inTenThousands(count, part => part.toFixed(1)) : String(count)

/** From ten thousand on without decimals: 19999 is "1万". */
export const wholeCount = (count = 0): string =>
  count < 10_000 ? String(count) : inTenThousands(count, Math.floor)
