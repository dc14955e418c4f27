import { mergeLocaleMessage, type Messages } from './i18n'

/** The i18n library of the engine, if the host page has loaded it. */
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

/** The pages whose texts were added: after a change of the language they are added again. */
const pageIds = new Set<string>()

/** Changes the language of the engine's i18n library, and takes over its texts. */
export async function followLanguage(code: string) {
  try {
    const texts = await window.i18nSdkIns?.changeLang(code)
    if (texts) mergeLocaleMessage(code, texts)
  } catch (error) {
    console.log('language kit:', error)
  }
  for (const id of pageIds) void mergePageDictionary(id)
}

/** Adds the texts that administrators wrote for a home or configured page. */
export async function mergePageDictionary(id: string) {
  pageIds.add(id)
  const kit = window.i18nSdkIns
  const code = kit?.lang
  try {
    const texts = await kit?.getDynamicTagDict(id)
    if (code && texts) mergeLocaleMessage(code, texts)
  } catch (error) {
    console.log('page texts:', error)
  }
}
