import { t } from '@/commons/texts/i18n'

/** A number for a header: above ten thousand in ten-thousands, cut to two decimals. */
export function getThousand(value: number | string): string {
  const number = Number(value)
  return number > 10_000 ? `${Math.floor(number / 100) / 100}${t('lkh.common.112504')}` : String(value)
}
