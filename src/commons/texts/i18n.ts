import type { LanguageCode } from '@/api/system'
import { shallowReactive, type App } from 'vue'
import { readCopy } from '../device/keepCopy'

export type Messages = Record<string, string>

/** Only the current language is loaded. */
const catalogues: Record<LanguageCode, () => Promise<{ default: Messages }>> = {
  zh_cn: () => import('virtual:texts/zh_cn'),
  en: () => import('virtual:texts/en'),
  fr: () => import('virtual:texts/fr'),
  es: () => import('virtual:texts/es'),
  ru: () => import('virtual:texts/ru'),
  ar: () => import('virtual:texts/ar'),
}

/** Replaces {0}, {1} ... and nothing else: administrators' texts may contain "@", "|" and braces. */
export function fill(text: string, valueAt: (index: number) => unknown) {
  return text.replace(/\{(\d+)\}/g, (mark, index) => String(valueAt(Number(index)) ?? mark))
}

/** Keeps the order of numbers, names and addresses inside right-to-left text. */
export function isolated(value: unknown): string {
  return directionOf(spoken.language) === 'rtl' ? `\u2068${value}\u2069` : String(value)
}

/** The current language and the loaded texts. It is reactive: whatever shows a text follows both. */
const spoken = shallowReactive({ language: storedLanguage(), texts: {} as Record<string, Messages> })
export const spokenLanguage = () => spoken.language
const textsIn = (code: string) => spoken.texts[code] ?? {}
const setTexts = (code: string, texts: Messages) => void (spoken.texts = { ...spoken.texts, [code]: texts })

/** The stored language code; "zh" from earlier releases means "zh_cn". */
export function storedLanguage(): LanguageCode {
  const code = readCopy('LanguageSelection')
  return !code || code === 'zh' ? 'zh_cn' : (code as LanguageCode)
}

/** `_Words` is unused: editors show it, so that one sees the text of a key. */
export function t<Key extends string, _Words = WordsOf<Key>>(
  key: Key,
  values: readonly unknown[] = [],
): string {
  return fill(textsIn(spoken.language)[key] ?? '', index => values[index] && isolated(values[index]))
}

/** Adds `$t` to an app's templates. */
export const catalogue = { install: ({ config }: App) => void (config.globalProperties.$t = t) }

/** "收货人：林晓舟", with the colon of the member's language. */
export const captioned = (caption: string, value: unknown): string =>
  t(caption) + t('lkh.client.mark.colon') + isolated(value ?? '')

/** The name of a configured entry: the translation if there is one, else the name as it was entered. */
export const i18nBackLocale = ({ i18nKey, name }: { i18nKey?: string | null; name: string }) =>
  (i18nKey && t(i18nKey)) || name

/** Each page merges its company's texts. Only new ones are added, as every change renders all texts again. */
export function mergeLocaleMessage(code: string, messages: Messages) {
  const known = textsIn(code)
  if (Object.keys(messages).some(key => messages[key] !== known[key]))
    setTexts(code, { ...known, ...messages })
}

export const directionOf = (code: string) => (code === 'ar' ? 'rtl' : 'ltr')

/** Sets the current language and its texts. */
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
