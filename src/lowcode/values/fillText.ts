import { isolated } from '@/commons/texts/i18n'
import type { I18nText } from '../records/i18nText'
import { dataKinds } from '../records/references'
import { getI18nText } from '../texts'
import { isEmpty } from './paths'
import { getDataObjectValue, type DataContext } from './references'
import { escapeSigns, fillTags, plainToTags } from './tags'

interface Writing {
  /** The translation, which holds its references in their plain form. */
  i18n?: Partial<I18nText>
  /** The values go into markup, to which they may add none. */
  asMarkup?: boolean
  /** A progress bar's value is a fraction; it is written in hundredths. */
  asShare?: boolean
  /** Where there is no value its name stands, for those who arrange the page. */
  showsNames?: boolean
}

/** A text with the values of its references. What is absent is empty. */
export function fillText(
  text = '',
  context: DataContext,
  { i18n, asMarkup, asShare, showsNames }: Writing = {},
): string {
  const template = i18n ? plainToTags(getI18nText(i18n, text)) : text
  const valueOf: Parameters<typeof fillTags>[1] = (reference, title) => {
    const value = getDataObjectValue(context, reference)
    if (asShare && reference[0] === dataKinds.component && title.includes('进度条'))
      return String(Number(value || 0) * 100)
    // In a sentence a value is not torn apart by the words around it.
    const shown = isEmpty(value) ? (showsNames ? title : '') : i18n ? isolated(value) : String(value)
    return asMarkup ? escapeSigns(shown) : shown
  }
  return fillTags(template, valueOf, asMarkup)
}
