import type { LanguageCode } from '@/api/system'
import { shallowReactive, type App } from 'vue'
import { whenFree } from '../http/whenFree'
export type Messages = Record<string, string>

type Texts = () => Promise<{ default: Messages }>

/** Whole catalogues, and the same in two parts: what the first pages say, and everything else. */
const catalogues: Record<LanguageCode, [whole: Texts, first: Texts, others: Texts]> = {
  zh_cn: [
    () => import('virtual:texts/zh_cn'),
    () => import('virtual:texts/zh_cn/first'),
    () => import('virtual:texts/zh_cn/others'),
  ],
  en: [
    () => import('virtual:texts/en'),
    () => import('virtual:texts/en/first'),
    () => import('virtual:texts/en/others'),
  ],
  fr: [
    () => import('virtual:texts/fr'),
    () => import('virtual:texts/fr/first'),
    () => import('virtual:texts/fr/others'),
  ],
  es: [
    () => import('virtual:texts/es'),
    () => import('virtual:texts/es/first'),
    () => import('virtual:texts/es/others'),
  ],
  ru: [
    () => import('virtual:texts/ru'),
    () => import('virtual:texts/ru/first'),
    () => import('virtual:texts/ru/others'),
  ],
  ar: [
    () => import('virtual:texts/ar'),
    () => import('virtual:texts/ar/first'),
    () => import('virtual:texts/ar/others'),
  ],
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
  const code = localStorage.getItem('LanguageSelection')
  return !code || code === 'zh' ? 'zh_cn' : (code as LanguageCode)
}

/** The second type tells an editor's reader what the key says. */
export function t<Key extends string, _Words = WordsOf<Key>>(
  key: Key,
  values: readonly unknown[] = [],
): string {
  const text = textsIn(spoken.language)[key]
  // Administrators may name any text of the client.
  if (text === undefined && loadOthers && key?.startsWith('lkh.')) whenFree(loadOtherTexts)
  return fill(text ?? '', index => values[index] && isolated(values[index]))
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

const catalogueOf = (code: LanguageCode) => catalogues[code] ?? catalogues.zh_cn

/** Makes a language the current one, with these texts. */
export function speak(code: LanguageCode, texts: Messages) {
  setTexts(code, texts)
  spoken.language = code
  document.documentElement.lang = code.replace('_', '-')
  document.body.dir = directionOf(code)
}

/** Loads the texts that are still missing; nothing when there are none. */
let loadOthers: (() => Promise<void>) | undefined

/** Loads a language's texts and makes it the current one. */
export async function useLanguage(code: LanguageCode) {
  const [whole] = catalogueOf(code)
  speak(code, (await whole()).default)
  loadOthers = undefined
}

/** Makes a language the current one with the texts of the first pages alone: `loadOtherTexts` brings the others. */
export async function beginLanguage(code: LanguageCode) {
  const [, first, others] = catalogueOf(code)
  speak(code, (await first()).default)
  loadOthers = async () => {
    const { default: texts } = await others()
    if (!loadOthers) return
    // What administrators wrote meanwhile stays.
    setTexts(code, { ...texts, ...textsIn(code) })
    loadOthers = undefined
  }
}

export const loadOtherTexts = () => loadOthers?.().catch(error => console.log('texts:', error))
