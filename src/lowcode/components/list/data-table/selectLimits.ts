import { t } from '@/commons/texts/i18n'
import type { SelectLimit } from '../../../records/tables'

const amount = (value: unknown) => Number(value) || 0

/** Returns an error message if `count` rows are too many to select. */
export function tooMany({ type, value, min, max }: SelectLimit, count: number): string | undefined {
  if (type === 'equal' && count > amount(value))
    return t('lkh.client.tables.onlySelectXItem', [amount(value)])
  if (type === 'equalOrLess' && count > amount(value))
    return t('lkh.client.tables.selectMostXItem', [amount(value)])
  if (type === 'range' && count > amount(max))
    return t('lkh.client.tables.selectLeastAndMost', [amount(min), amount(max)])
}

/** Returns an error message if the number of selected rows does not match the configured limit. */
export function wrongCount({ type, value, min, max }: SelectLimit, count: number): string | undefined {
  const wanted = amount(value)
  if (type === 'equal' && count !== wanted) return t('lkh.client.tables.optionalAndSelectItem', [wanted])
  if (type === 'equalOrMore' && count < wanted) return t('lkh.client.tables.notLessThanXItem', [wanted])
  if (type === 'equalOrLess' && count > wanted) return t('lkh.client.tables.noMoreThanXItem', [wanted])
  if (type === 'range' && (count < amount(min) || count > amount(max)))
    return t('lkh.client.tables.lessAndMostItems', [amount(min), amount(max)])
}
