import { isolated } from '@/commons/texts/i18n'
import type { I18nText } from '../records/i18nText'
import { dataKinds } from '../records/references'
import { getI18nText } from '../texts'
import { isEmpty } from './paths'
import { getDataObjectValue, type DataContext } from './references'
import { escapeSigns, fillTags, plainToTags } from './tags'

interface Writing {
  /** The translation. Its references have the form "{2,uid,title}". */
  i18n?: Partial<I18nText>
  /** The text is HTML, so the values are escaped. */
  asMarkup?: boolean
  /** Progress bars store a fraction, which is shown as a percentage. */
  asShare?: boolean
  /** For the designer: if there is no value, the name of the reference is shown. */
  showsNames?: boolean
}

/** Replaces the references in a text with their values. Missing values are empty. */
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
    // Keeps numbers and names in order within right-to-left text.
    const shown = isEmpty(value) ? (showsNames ? title : '') : i18n ? isolated(value) : String(value)
    return asMarkup ? escapeSigns(shown) : shown
  }
  return fillTags(template, valueOf, asMarkup)
}
