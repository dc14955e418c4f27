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

/** Adds the texts that administrators wrote for a home or configured page. */
export async function mergePageDictionary(id: string) {
  try {
    const texts = await window.i18nSdkIns?.getDynamicTagDict(id)
    if (texts) mergeLocaleMessage(storedLanguage(), texts)
  } catch (error) {
    console.log('page texts:', error)
  }
}
