import { storedLanguage, useLanguage } from '@/commons/texts/i18n'
import { followLanguage } from '@/commons/texts/pageDictionary'
import { customRequire, getBlackBoxData } from '@/commons/settings/tenantModules'
import { readStoredTexts } from '@/commons/keeping/storedText'
import { listenForNotifications } from '@/commons/plugin/pushManager'
import { store } from '@/store'
import { setup } from './setup'

/** A tenant that extends the whole client does so before the application starts. */
export async function startClient() {
  window.customRequire = customRequire
  listenForNotifications(store)
  await useLanguage(storedLanguage()).catch(error => console.log('texts:', error))
  void followLanguage(storedLanguage())
  await readStoredTexts()
  await getBlackBoxData()
  if (window.lkhCustomModules) await customRequire('app').catch(error => console.log('tenant module:', error))
  await setup()
}
