import { isSame } from '@/commons/utils/copyOf'
import { mergeLocaleMessage, storedLanguage, t } from '@/commons/texts/i18n'
import { createEntry, findEntry, type Texts } from '@/lowcode/panel/texts/dictionary'
import { collectPageTexts, type ListedText } from '@/lowcode/panel/texts/textList'
import type { PageConfig } from '@/lowcode/records/pages'
import { toCamelCase } from '@/lowcode/values/textUtils'
import { referencesIn, withReferences, type Reference } from './withReferences'

/** Translators may have changed the name of a value, so it is not compared. */
const withoutName = (reference: Reference) => reference.slice(0, -1).join()

/** Replaces old references in the translations by the current ones of the text. */
function follow(texts: Texts, words: string): Texts {
  const [before, now] = [referencesIn(texts.zhCn), referencesIn(words)]
  if (before.length !== now.length) return texts
  const places = new Map(before.map((reference, index) => [withoutName(reference), now[index]!]))
  return withReferences(texts, reference => places.get(withoutName(reference)) ?? reference)
}

/** True if a translation refers to a value that the text no longer contains. */
function isOutdated(text: ListedText) {
  const { zhCn, i18nKey } = text.read()
  const known = new Set(referencesIn(zhCn).map(withoutName))
  return Boolean(i18nKey) && referencesIn(t(i18nKey!)).some(reference => !known.has(withoutName(reference)))
}

/**
 * Updates translations after a referenced field was moved or copied. The text gets a new dictionary entry, because
 * other places may use the old one.
 */
export async function renewTranslations(page: PageConfig) {
  for (const text of collectPageTexts(page).filter(isOutdated)) {
    const record = text.read()
    const entry = await findEntry(record.i18nKey!)
    const texts = entry && follow(entry.texts, record.zhCn)
    if (!texts || isSame(texts, entry.texts)) continue
    const renewed = await createEntry(texts, page.currentApps.appId)
    if (!renewed) throw new Error('dictionary: refused')
    const language = storedLanguage()
    mergeLocaleMessage(language, { [renewed.key]: texts[toCamelCase(language)] || record.zhCn })
    text.write({ ...record, i18nKey: renewed.key, i18nKeyId: renewed.id })
  }
}
