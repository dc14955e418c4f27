import { storedLanguage, useLanguage } from '@/commons/texts/i18n'
import { followLanguage } from '@/commons/texts/pageDictionary'
import { TextsKit } from '@/commons/texts/textsKit'
import { loadCode } from '@/commons/settings/lostCode'
import { customRequire, getBlackBoxData } from '@/commons/settings/tenantModules'
import { readStoredTexts } from '@/commons/keeping/storedText'
import { listenForNotifications } from '@/commons/plugin/pushManager'
import { store } from '@/store'
import { askForFirstPage, likelyFirstPage } from './firstPage'
import { fetchPage } from './pageCode'
import { openAreas, router } from './router'
import { setup } from './setup'

/** Loads the other pages' code while the member fills in the sign-in form. */
async function openAreasInTime() {
  // An error is shown when the code is needed.
  const ignore = () => undefined
  const isSignIn = router.resolve(location.hash.slice(1) || '/').matched.length > 0
  if (!isSignIn) return openAreas().catch(ignore)
  const follow = () =>
    Promise.all([openAreas(), loadCode(() => import('@/store/login/actions'))]).catch(ignore)
  addEventListener('focusin', follow, { once: true })
}

/** Starts the client. A tenant's module that extends the whole client is loaded first. */
export async function startClient() {
  window.customRequire = customRequire
  listenForNotifications(store)
  await openAreasInTime()
  const page = likelyFirstPage(router)
  const texts = loadCode(() => useLanguage(storedLanguage()))
  const tenantModules = getBlackBoxData()
  askForFirstPage(page, router)
  await texts
  // After the requests above, as browsers only open six connections to a server.
  fetchPage(page)
  window.i18nSdkIns ??= new TextsKit({ lang: storedLanguage() })
  void followLanguage(storedLanguage())
  await readStoredTexts()
  await tenantModules
  if (window.lkhCustomModules?.modules.length) {
    await openAreas()
      .then(() => customRequire('app'))
      .catch(error => console.log('tenant module:', error))
  }
  await setup()
}
