import { TextsKit } from '@/commons/texts/textsKit'

declare global {
  interface Window {
    i18nSdk?: typeof TextsKit
  }
}

/** Loaders make a kit of their own from it. */
window.i18nSdk ??= TextsKit
