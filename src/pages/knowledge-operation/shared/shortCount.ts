import { t } from '@/commons/texts/i18n'

/** Above ten thousand with one decimal and its unit: 25300 is "2.5万". */
export const shortCount = (count = 0): string =>
  count > 10_000 ? `${(count / 10_000).toFixed(1)}${t('lkh.104630')}` : String(count)
