/**
 * A translated text with its key in the company's dictionary. For a plain text `title`, it is stored as `titleI18n`.
 */
export interface I18nText {
  zhCn: string
  i18nKey?: string | null
  isI18n?: boolean
  i18nKeyId?: string
  /** A translation is much longer than the others, so it may not fit. */
  lengthRisk?: boolean
}
