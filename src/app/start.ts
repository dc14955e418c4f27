import { beginLanguage, storedLanguage, useLanguage } from '@/commons/texts/i18n'
import { followLanguage } from '@/commons/texts/pageDictionary'
import { TextsKit } from '@/commons/texts/textsKit'
import { customRequire, getBlackBoxData } from '@/commons/settings/tenantModules'
import { readStoredTexts } from '@/commons/keeping/storedText'
import { listenForNotifications } from '@/commons/plugin/pushManager'
import { store } from '@/store'
import { askForFirstPage, likelyFirstPage, loadCode, needsAllTexts } from './firstPage'
import { router } from './router'
import { setup } from './setup'

/** A tenant that extends the whole client does so before the application starts. */
export async function startClient() {
  window.customRequire = customRequire
  listenForNotifications(store)
  const page = likelyFirstPage(router)
  const speak = needsAllTexts(page) ? useLanguage : beginLanguage
  const texts = speak(storedLanguage()).catch(error => console.log('texts:', error))
  const tenantModules = getBlackBoxData()
  askForFirstPage(page, router)
  await texts
  // Behind those requests: a browser has six connections to a server.
  loadCode(page)
  window.i18nSdkIns ??= new TextsKit({ lang: storedLanguage() })
  void followLanguage(storedLanguage())
  await readStoredTexts()
  await tenantModules
  if (window.lkhCustomModules) await customRequire('app').catch(error => console.log('tenant module:', error))
  await setup()
}
