import { useDebounceFn } from '@vueuse/shared'
import { ref, watch } from 'vue'
import { keepCopy, readCopy } from '@/commons/device/keepCopy'
import { getLocalBackendUrl } from '@/commons/addresses/addresses'
import { deployment, isAllowedOrigin } from '@/commons/settings/deployment'
import { settings, siteOrigin } from '@/commons/settings/settings'
import { startPlugin } from '@/commons/plugin/plugins'
import { useStore } from '@/store/useStore'

declare global {
  interface Window {
    isDemoDomain?: boolean
    /** The outside analytics collector. */
    _collect_data_mulit_site_compatible?: { modifySiteId?(id: string): void }
  }
}

/** Milliseconds without a change of the name before its site is looked up. */
const quietTime = 1500

const companyKey = 'app_siteCompany'
/** Whose site was found last: the form of a build that names no company starts with it. */
export const foundCompany = () => readCopy(companyKey) ?? ''

const currentSite = () => siteOrigin(getLocalBackendUrl())
export const isOwnSite = () => currentSite() === siteOrigin(settings().global.backendUrl)

/** Switches the client to the site of the company that the member types, in builds that serve several sites. */
export function useSiteSwitch(companyName: () => string, lookedUp: (isOtherSite: boolean) => void) {
  const store = useStore()
  /** A lookup is pending. */
  const isSubmit = ref(false)

  async function lookUp(name: string) {
    const { body } = await store.dispatch('siteAddressAction', name)
    if (name !== companyName()) return
    // The password goes to that site: it must be one of ours.
    const isFound = Boolean(body.accessAddress && isAllowedOrigin(body.accessAddress, deployment.siteOrigins))
    keepCopy('_app_url_temp_changeCompanyName', isFound ? '1' : '0')
    if (isFound) {
      window.isDemoDomain = false
      keepCopy('_app_url_temp_root', body.accessAddress!)
      keepCopy('app_siteId', body.id ?? '')
      keepCopy(companyKey, name)
      try {
        window._collect_data_mulit_site_compatible?.modifySiteId?.(body.id ?? '')
      } catch {
        // The collector's own trouble.
      }
    }
    startPlugin('storageSaveNativeCache')
  }

  const siteAddress = useDebounceFn(async (name: string) => {
    const site = currentSite()
    try {
      await lookUp(name)
    } catch (failure) {
      console.log('site:', failure)
    } finally {
      // Captcha and sign-in go to the same site, found or not.
      window._app_url_temp_root = readCopy('_app_url_temp_root') ?? ''
      if (name === companyName()) {
        isSubmit.value = false
        lookedUp(site !== currentSite())
      }
    }
  }, quietTime)

  watch(
    companyName,
    name => {
      isSubmit.value = Boolean(window._isOpenChangeSite_ && name)
      if (isSubmit.value) void siteAddress(name)
    },
    // A site kept from an earlier visit must be that of the name that the form opens with.
    { immediate: Boolean(window._app_url_temp_root) },
  )
  return { isSubmit }
}
