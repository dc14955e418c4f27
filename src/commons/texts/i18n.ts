import type { LanguageCode } from '@/api/system'
import { createI18n, type MessageContext } from 'vue-i18n'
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
  return directionOf(composer.global.locale.value) === 'rtl' ? `\u2068${value}\u2069` : String(value)
}

const composer = createI18n({
  legacy: false,
  locale: storedLanguage(),
  fallbackLocale: false,
  missingWarn: false,
  fallbackWarn: false,
  missing(_language, key) {
    // Administrators may name any text of the client.
    if (loadOthers && key.startsWith('lkh.')) whenFree(loadOtherTexts)
    return ''
  },
  messageResolver: (messages, key) => (messages as Messages)[key] ?? null,
  messageCompiler: message => (context: MessageContext) =>
    fill(String(message), index => {
      const value = context.list(index)
      return value && isolated(value)
    }),
})

/** The catalogue that the application installs. */
export const catalogue = composer

/** The code that the member chose; a stored "zh" is read as "zh_cn". */
export function storedLanguage(): LanguageCode {
  const code = localStorage.getItem('LanguageSelection')
  return !code || code === 'zh' ? 'zh_cn' : (code as LanguageCode)
}

/** The second type tells an editor's reader what the key says. */
export const t = <Key extends string, _Words = WordsOf<Key>>(
  key: Key,
  values: readonly unknown[] = [],
): string => composer.global.t(key, [...values])

/** "收货人：林晓舟", with the colon of the member's language. */
export const captioned = (caption: string, value: unknown): string =>
  t(caption) + t('lkh.client.mark.colon') + isolated(value ?? '')

/** The name of a configured entry: the catalogue's text when it has one, else the name as it was typed. */
export const i18nBackLocale = ({ i18nKey, name }: { i18nKey?: string | null; name: string }) =>
  (i18nKey && t(i18nKey)) || name

export function mergeLocaleMessage(code: string, messages: Messages) {
  composer.global.mergeLocaleMessage(code, messages)
}

export const directionOf = (code: string) => (code === 'ar' ? 'rtl' : 'ltr')

const catalogueOf = (code: LanguageCode) => catalogues[code] ?? catalogues.zh_cn

async function speak(code: LanguageCode, load: Texts) {
  const { default: texts } = await load()
  composer.global.setLocaleMessage(code, texts)
  composer.global.locale.value = code
  document.documentElement.lang = code.replace('_', '-')
  document.body.dir = directionOf(code)
}

/** Loads the texts that are still missing; nothing when there are none. */
let loadOthers: (() => Promise<void>) | undefined

/** Loads a language's texts and makes it the current one. */
export async function useLanguage(code: LanguageCode) {
  await speak(code, catalogueOf(code)[0])
  loadOthers = undefined
}

/** Makes a language the current one with the texts of the first pages alone: `loadOtherTexts` brings the others. */
export async function beginLanguage(code: LanguageCode) {
  const [, first, others] = catalogueOf(code)
  await speak(code, first)
  loadOthers = async () => {
    const { default: texts } = await others()
    if (!loadOthers) return
    // What administrators wrote meanwhile stays.
    composer.global.setLocaleMessage(code, { ...texts, ...composer.global.getLocaleMessage(code) })
    loadOthers = undefined
  }
}

export const loadOtherTexts = () => loadOthers?.().catch(error => console.log('texts:', error))
