import type { Ref } from 'vue'
import type { I18nText } from '../../records/i18nText'
import { ensureI18nText } from '../../values/i18nRecords'

/**
 * New words are no longer what the dictionary has translated: its entry is given up, or readers of other languages would
 * still see the old ones. Who types the old words again has it back.
 */
export function useRewording(record: Readonly<Ref<I18nText | string | null | undefined>>) {
  let translated: I18nText | undefined

  function present(plain?: string): I18nText {
    const owner = { record: record.value }
    ensureI18nText(owner, 'record', plain)
    return owner.record as I18nText
  }

  return {
    /** The record as it is, or what stands for it so far. */
    present,
    reword(words: string, plain?: string): I18nText {
      const before = present(plain)
      if (before.i18nKey) translated = { ...before }
      if (translated?.zhCn === words) return { ...translated }
      return { ...before, zhCn: words, i18nKey: '', i18nKeyId: '', isI18n: false }
    },
  }
}
