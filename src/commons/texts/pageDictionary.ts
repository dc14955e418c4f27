import { mergeLocaleMessage, storedLanguage, type Messages } from './i18n'

/** The texts kit of the engine libraries, where the host page has loaded it. */
interface TextsKit {
  lang: string
  changeLang(code: string): Promise<Messages>
  getDynamicTagDict(id: string): Promise<Messages>
}

declare global {
  interface Window {
    i18nSdkIns?: TextsKit
  }
}

/** Has the kit follow the client's language, with the texts that it has for it. */
export async function followLanguage(code: string) {
  try {
    const texts = await window.i18nSdkIns?.changeLang(code)
    if (texts) mergeLocaleMessage(code, texts)
  } catch (error) {
    console.log('language kit:', error)
  }
}

/** Adds the texts that administrators wrote for a home or configured page. */
export async function mergePageDictionary(id: string) {
  try {
    const texts = await window.i18nSdkIns?.getDynamicTagDict(id)
    if (texts) mergeLocaleMessage(storedLanguage(), texts)
  } catch (error) {
    console.log('page texts:', error)
  }
}
