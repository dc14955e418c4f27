import { createI18n, type MessageContext } from 'vue-i18n'

export type LanguageCode = 'zh_cn' | 'en' | 'fr' | 'ru' | 'es' | 'ar'
export type Messages = Record<string, string>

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
  return directionOf(composer.global.locale.value) === 'rtl' ? `\u2068${value}\u2069` : String(value)
}

const composer = createI18n({
  legacy: false,
  locale: storedLanguage(),
  fallbackLocale: false,
  missingWarn: false,
  fallbackWarn: false,
  missing: () => '',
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

export const t = (key: string, values: readonly unknown[] = []): string => composer.global.t(key, [...values])

/** The name of a configured entry: the catalogue's text when it has one, else the name as it was typed. */
export const i18nBackLocale = ({ i18nKey, name }: { i18nKey?: string | null; name: string }) =>
  (i18nKey && t(i18nKey)) || name

export function mergeLocaleMessage(code: string, messages: Messages) {
  composer.global.mergeLocaleMessage(code, messages)
}

export const directionOf = (code: string) => (code === 'ar' ? 'rtl' : 'ltr')

/** Loads a language's texts and makes it the current one. */
export async function useLanguage(code: LanguageCode) {
  const { default: texts } = await (catalogues[code] ?? catalogues.zh_cn)()
  composer.global.setLocaleMessage(code, texts)
  composer.global.locale.value = code
  document.documentElement.lang = code.replace('_', '-')
  document.body.dir = directionOf(code)
}
