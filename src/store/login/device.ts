import { getDevice } from '@/commons/bridge'
import { settings } from '@/commons/settings/settings'
import { isAndroid, isIOS } from '@/commons/utils/env'

/** Data about the device for sign-in requests and the saved sign-in record. */
export function deviceFields() {
  const { model, version } = getDevice()
  return {
    terminal: model || (isIOS ? 'iOS' : isAndroid ? 'Android' : 'browser'),
    system: version || navigator.platform,
    client_id: settings().global.client_id,
  }
}
