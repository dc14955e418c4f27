import { fromJson } from '@/commons/device/fromJson'
import { i18nBackLocale } from '@/commons/texts/i18n'

/** What a panel hands to the page behind its "more": the panel's own settings, as JSON text in the address. */
export interface PanelConfig {
  i18n?: { 'd-name'?: string }
  name?: string
  label?: string
  /** Which counters a course shows. */
  studyCount?: unknown
  courseCollects?: unknown
  courseScore?: unknown
  [setting: string]: unknown
}

export const configOf = (text: unknown) => fromJson<PanelConfig>(String(text ?? ''), {}) ?? {}

/** The panel's title; `otherwise` is a text key for settings that have none. */
export const configTitle = ({ i18n, name, label }: PanelConfig, otherwise: string) =>
  i18nBackLocale({ i18nKey: i18n?.['d-name'] ?? otherwise, name: label || name || '' })
