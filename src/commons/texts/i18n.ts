import type { LanguageCode } from '@/api/system'
import { shallowReactive, type App } from 'vue'
import { readCopy } from '../device/keepCopy'

export type Messages = Record<string, string>

/** A page loads the texts of its own language only. */
const catalogues: Record<LanguageCode, () => Promise<{ default: Messages }>> = {
  zh_cn: () => import('virtual:texts/zh_cn'),
  en: () => import('virtual:texts/en'),
  fr: () => import('virtual:texts/fr'),
  es: () => import('virtual:texts/es'),
  ru: () => import('virtual:texts/ru'),
  ar: () => import('virtual:texts/ar'),
}

/** Fills {0}, {1} ... and leaves everything else as it is: administrators' texts may hold "@", "|" and braces. */
export function fill(text: string, valueAt: (index: number) => unknown) {
  return text.replace(/\{(\d+)\}/g, (mark, index) => String(valueAt(Number(index)) ?? mark))
}

/** Keeps numbers, names and addresses whole where the text around them runs from right to left. */
export function isolated(value: unknown): string {
  return directionOf(spoken.language) === 'rtl' ? `\u2068${value}\u2069` : String(value)
}

/** The current language, and the texts of each that was loaded. Whatever shows a text follows both. */
const spoken = shallowReactive({ language: storedLanguage(), texts: {} as Record<string, Messages> })
export const spokenLanguage = () => spoken.language
const textsIn = (code: string) => spoken.texts[code] ?? {}
const setTexts = (code: string, texts: Messages) => void (spoken.texts = { ...spoken.texts, [code]: texts })

/** The code that the member chose; a stored "zh" is read as "zh_cn". */
export function storedLanguage(): LanguageCode {
  const code = readCopy('LanguageSelection')
  return !code || code === 'zh' ? 'zh_cn' : (code as LanguageCode)
}

/** The second type tells an editor's reader what the key says. */
export function t<Key extends string, _Words = WordsOf<Key>>(
  key: Key,
  values: readonly unknown[] = [],
): string {
  return fill(textsIn(spoken.language)[key] ?? '', index => values[index] && isolated(values[index]))
}

/** Gives the templates of an application their `$t`. */
export const catalogue = { install: ({ config }: App) => void (config.globalProperties.$t = t) }

/** "收货人：林晓舟", with the colon of the member's language. */
export const captioned = (caption: string, value: unknown): string =>
  t(caption) + t('lkh.client.mark.colon') + isolated(value ?? '')

/** The name of a configured entry: the catalogue's text when it has one, else the name as it was typed. */
export const i18nBackLocale = ({ i18nKey, name }: { i18nKey?: string | null; name: string }) =>
  (i18nKey && t(i18nKey)) || name

/** Every page brings the texts of its company: only new ones are worth drawing all texts anew. */
export function mergeLocaleMessage(code: string, messages: Messages) {
  const known = textsIn(code)
  if (Object.keys(messages).some(key => messages[key] !== known[key]))
    setTexts(code, { ...known, ...messages })
}

export const directionOf = (code: string) => (code === 'ar' ? 'rtl' : 'ltr')

/** Makes a language the current one, with these texts. */
export function speak(code: LanguageCode, texts: Messages) {
  setTexts(code, texts)
  spoken.language = code
  document.documentElement.lang = code.replace('_', '-')
  document.body.dir = directionOf(code)
}

/** Loads a language's texts and makes it the current one. */
export async function useLanguage(code: LanguageCode) {
  const load = catalogues[code] ?? catalogues.zh_cn
  speak(code, (await load()).default)
}
