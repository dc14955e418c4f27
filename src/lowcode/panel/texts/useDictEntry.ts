/*
 * Holds the state of an editor for one text in several languages and links it to a dictionary
 * entry. `load` or `take` fills `texts` and remembers the entry in `bound`, `translate` fills in
 * further languages, and `confirm` compares the result with `bound` to decide whether the entry
 * can stay. With `format`, `texts` holds tags for display, while comparing, measuring and saving
 * use the plain form from `plain`.
 */
import { useDebounceFn } from '@vueuse/core'
import { ref, shallowRef } from 'vue'
import { mergeLocaleMessage, storedLanguage } from '@/commons/texts/i18n'
import type { I18nText } from '../../records/i18nText'
import { i18nApi } from '../../service/serviceCalls'
import { extractTags, numberTags, plainToTags, refillTags, tagsToPlain } from '../../values/tags'
import { isWidthUneven, toCamelCase } from '../../values/textUtils'
import { tellDesigner } from '../words'
import { createEntry, findEntry, type Entry, type Texts } from './dictionary'

/** The result of the editor: the dictionary entry with its text in each language. */
export interface EditedText extends Entry {
  lengthRisk: boolean
}

interface Options {
  /**
   * Must include `zhCn`: `confirm` sees only these languages and refuses a text without it.
   */
  languages: () => readonly string[]
  /** Whether the text can contain page values, which are shown as tags. */
  format?: boolean
  appId?: string
  tag?: string
}

const coefficient = 0.6
const mapTexts = (texts: Texts, change: (text: string) => string): Texts =>
  Object.fromEntries(Object.entries(texts).map(([code, text]) => [code, change(text)]))

/** The state for editing a text in all languages. */
export function useDictEntry({ languages, format, appId, tag }: Options) {
  const texts = ref<Texts>({})
  /** The dictionary entry from which the texts were loaded. */
  const bound = shallowRef<Entry>()
  const isLoading = ref(false)
  /** True if loading failed. The entry must then not be overwritten. */
  const hasFailed = ref(false)
  const lengthRisk = ref(false)

  const shown = (given: Texts) => (format ? mapTexts(given, plainToTags) : given)
  // Languages without a text become empty strings, so the result has a value for each requested
  // language.
  const plain = (): Texts =>
    Object.fromEntries(
      languages().map(code => {
        const text = texts.value[code] ?? ''
        return [code, format ? tagsToPlain(text) : text]
      }),
    )

  const checkEntryLength = (given: Texts) => {
    // Languages that are not filled in yet are left out, so they do not count as uneven.
    const filled = Object.fromEntries(Object.entries(given).filter(([, text]) => text))
    return (lengthRisk.value = isWidthUneven(filled, coefficient))
  }
  // Waits until typing has paused for 500 ms, then measures the texts as they are at that moment.
  const checkEntryLengthRisk = useDebounceFn(() => checkEntryLength(plain()), 500)

  function take(entry: Entry) {
    bound.value = entry
    hasFailed.value = false
    texts.value = shown(Object.fromEntries(languages().map(code => [code, entry.texts[code] ?? ''])))
    void checkEntryLengthRisk()
  }

  async function load({ i18nKey, i18nKeyId = '', zhCn }: I18nText) {
    texts.value = shown({ zhCn })
    bound.value = undefined
    lengthRisk.value = false
    hasFailed.value = false
    // With no key, `bound` stays undefined, and `confirm` will create an entry.
    if (!i18nKey) return
    // Until the entry has loaded, the current text is shown.
    bound.value = { key: i18nKey, id: i18nKeyId, texts: { zhCn } }
    isLoading.value = true
    try {
      const entry = await findEntry(i18nKey)
      if (entry) take(entry)
      else tellDesigner('未查询到词条信息', 'error')
    } catch (error) {
      console.log('dictionary:', error)
      hasFailed.value = true
    } finally {
      isLoading.value = false
    }
  }

  async function translate() {
    const { zhCn } = texts.value
    if (!zhCn?.trim()) return tellDesigner('请输入简体中文内容', 'error')
    isLoading.value = true
    // Tags are taken out before translation and put back afterwards, so that page values are not
    // translated as words.
    const tags = format ? extractTags(zhCn) : {}
    try {
      const found = await i18nApi.translateText({ zhCn: format ? numberTags(zhCn) : zhCn })
      const translated = Object.fromEntries(
        Object.entries(found).filter(([code, text]) => languages().includes(code) && text),
      )
      // Languages with a translation are overwritten, even if they were filled in by hand. The
      // others keep their text.
      texts.value = { ...texts.value, ...(format ? refillTags(translated, tags) : translated) }
      if (!Object.keys(translated).length) tellDesigner('没有找到译文，请手动填写', 'info')
      void checkEntryLengthRisk()
    } catch (error) {
      console.log('translation:', error)
      tellDesigner('翻译失败，请重试', 'error')
    } finally {
      isLoading.value = false
    }
  }

  /**
   * An unchanged text keeps its dictionary entry. A changed one gets a new entry, because other places may use the old
   * one.
   */
  async function confirm(): Promise<EditedText | undefined> {
    const now = plain()
    if (!now.zhCn?.trim()) return void tellDesigner('请输入简体中文内容', 'error')
    const { key, id, texts: before } = bound.value ?? { key: '', id: '', texts: {} as Texts }
    // A language missing in the old entry equals an empty one: `{ zhCn: '保存' }` matches `{ zhCn:
    // '保存', en: '' }`, but not if `en` is now 'Save'.
    const isSame = key && languages().every(code => (before[code] ?? '') === now[code])
    isLoading.value = true
    try {
      const entry = isSame ? { key, id, texts: now } : await createEntry(now, appId, tag)
      if (!entry) return undefined
      if (!isSame) tellDesigner('词条创建成功')
      const language = toCamelCase(storedLanguage())
      // Makes the text available under its key at once, without reloading the messages. An empty
      // translation falls back to `zhCn`.
      mergeLocaleMessage(storedLanguage(), { [entry.key]: now[language] || now.zhCn })
      // Measured again directly, because the delayed check may not have run yet.
      return { ...entry, lengthRisk: checkEntryLength(now) }
    } catch {
      return void tellDesigner('词条创建失败', 'error')
    } finally {
      isLoading.value = false
    }
  }

  return { texts, isLoading, hasFailed, lengthRisk, load, take, translate, confirm, checkEntryLengthRisk }
}
