/**
 * A text that administrators wrote, with its place in the company's dictionary. It stands under the key of the plain
 * text with "I18n" appended.
 */
export interface I18nText {
  zhCn: string
  i18nKey?: string | null
  isI18n?: boolean
  i18nKeyId?: string
  /** Some translation is much longer than the others. */
  lengthRisk?: boolean
}
