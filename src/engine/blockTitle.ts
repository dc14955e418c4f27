import { i18nBackLocale } from '@/commons/texts/i18n'
import type { BlockSettings } from './layout/records'

/** The title that an administrator gave a block, in the member's language; empty where it is not to be shown. */
export function blockTitle({ showComponentName, componentName, name, i18n }: BlockSettings): string {
  if (!showComponentName) return ''
  const i18nKey = i18n?.componentName?.i18nKey
  return i18nBackLocale({ i18nKey, name: String(componentName ?? name ?? '') })
}
