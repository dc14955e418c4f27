import type { Ref } from 'vue'
import type { I18nText } from '../../records/i18nText'
import { ensureI18nText } from '../../values/i18nRecords'

/**
 * Removes the link to the dictionary when a text is changed, because its translations no longer match. Typing the old
 * text again restores the link.
 */
export function useRewording(record: Readonly<Ref<I18nText | string | null | undefined>>) {
  let translated: I18nText | undefined

  function present(plain?: string): I18nText {
    const owner = { record: record.value }
    ensureI18nText(owner, 'record', plain)
    return owner.record as I18nText
  }

  return {
    /** The current record, or a new one for a text that has none. */
    present,
    reword(words: string, plain?: string): I18nText {
      const before = present(plain)
      if (before.i18nKey) translated = { ...before }
      if (translated?.zhCn === words) return { ...translated }
      return { ...before, zhCn: words, i18nKey: '', i18nKeyId: '', isI18n: false }
    },
  }
}
