import { keepCopy } from '../device/keepCopy'
import type { LanguageCode } from '@/api/system'
import { tellHost } from '../bridge'
import { useLanguage } from './i18n'
import { followLanguage } from './pageDictionary'
import { startPlugin } from '../plugin/plugins'
import { rootVm } from '../rootView'

/** Every language of the client, by its own name. */
export const languageNames: Record<LanguageCode, string> = {
  zh_cn: '简体中文',
  en: 'English',
  fr: 'Français',
  ru: 'Русский',
  es: 'Español',
  ar: 'العربية',
}

/** Switches the whole client to a language, and remembers it on the device once its texts are there. */
export async function chooseLanguage(code: LanguageCode, name = languageNames[code]) {
  await useLanguage(code)
  keepCopy('LanguageSelection', code)
  keepCopy('LanguageName', name)
  startPlugin('storageSaveNativeCache')
  await followLanguage(code)
  rootVm.$store.commit('system/SET_LANG', code)
  tellHost('setLanguage', [code])
}
