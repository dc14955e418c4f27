import { keepCopy } from '../device/keepCopy'
import type { LanguageCode } from '@/api/system'
import { tellHost } from '../bridge'
import { useLanguage } from './i18n'
import { followLanguage } from './pageDictionary'
import { startPlugin } from '../plugin/plugins'
import { rootVm } from '../rootView'

/** The name of each language in that language. */
export const languageNames: Record<LanguageCode, string> = {
  zh_cn: '简体中文',
  en: 'English',
  fr: 'Français',
  ru: 'Русский',
  es: 'Español',
  ar: 'العربية',
}

/** Changes the client's language, and saves the choice when the texts have loaded. */
export async function chooseLanguage(code: LanguageCode, name = languageNames[code]) {
  await useLanguage(code)
  keepCopy('LanguageSelection', code)
  keepCopy('LanguageName', name)
  startPlugin('storageSaveNativeCache')
  await followLanguage(code)
  rootVm.$store.commit('system/SET_LANG', code)
  tellHost('setLanguage', [code])
}
