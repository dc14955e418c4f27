/*
 * Loads the desktop library's own texts for the stored language and shares them between all
 * callers.
 */
import type { Language } from 'element-plus/es/locale'
import { shallowRef } from 'vue'
import { storedLanguage } from '@/commons/texts/i18n'

const languages = {
  zh_cn: () => import('element-plus/es/locale/lang/zh-cn'),
  en: () => import('element-plus/es/locale/lang/en'),
  fr: () => import('element-plus/es/locale/lang/fr'),
  es: () => import('element-plus/es/locale/lang/es'),
  ru: () => import('element-plus/es/locale/lang/ru'),
  ar: () => import('element-plus/es/locale/lang/ar'),
}

const locale = shallowRef<Language>()

/** The texts of the desktop's UI library. Only the current language is loaded. */
export function useKitLocale() {
  // Callers get the ref at once, and it stays undefined until the import is done. Once filled, it
  // is not loaded again.
  if (!locale.value)
    void languages[storedLanguage() as 'en']().then(loaded => (locale.value = loaded.default))
  return locale
}
