import type { AppStore } from '@/store/types'
import { linkItems, openByType } from '../items/businessTypes'
import { fromJson } from '../device/fromJson'
import { openFromHome } from '../items/itemAddress'
import { isStartPage } from '../member/leadAway'
import { startPlugin } from './plugins'
import { rootVm } from '../rootView'
import { hasShell, shell } from '../shell/host'

/** The data of a notification: an item, numbered like links, or a page. */
export interface PushMessage {
  businessType?: number | string
  businessId?: string
  title?: string
  /** The path of a page, for notifications without an item. */
  path?: string
}

const onBoth = (params: unknown) => ({ androidParams: params, iosParams: params })

/** Android has the fields in `extras`, iOS in the event itself, in some versions as JSON text. */
function readNotification(opened: any): PushMessage {
  const fields = opened?.extras ?? opened?.detail ?? opened ?? {}
  return typeof fields === 'string' ? fromJson(fields, {}) : fields
}

/** Opens the item or page of a notification, on top of the home page. */
export function pushMsghander(_view: unknown, message: PushMessage) {
  rootVm.$store.commit('system/PUSH_CACAHE_MSG', '')
  const { businessType, businessId, title, path } = message
  if (businessId) openFromHome(() => openByType(linkItems, businessType, { id: businessId, title }))
  else if (path?.startsWith('/')) openFromHome(() => rootVm.$router.push(path))
}

/** Opens a notification that was saved, if there is one. It has to wait for the sign-in and the home page. */
export function openKeptNotification() {
  if (!rootVm?.isLogin || isStartPage(rootVm.$router.currentRoute.value.path)) return
  const { pushCacheMsg } = rootVm.$store.state.system
  if (pushCacheMsg) pushMsghander(rootVm, pushCacheMsg)
}

/** Listens for opened notifications. Called before the first page opens, as a notification may have started the client. */
export function listenForNotifications(store: AppStore) {
  const onOpened = (opened: unknown) => {
    store.commit('system/PUSH_CACAHE_MSG', readNotification(opened))
    openKeptNotification()
  }
  shell()?.onReady(() => {
    startPlugin('pushPlugin_openNotificationCallback', { androidSuc: onOpened, iosSuc: onOpened })
  })
}

/** Starts to receive notifications. */
export function jPushInitial() {
  if (!hasShell()) return
  startPlugin('pushPlugin_Init')
  startPlugin('pushPlugin_setApplicationIconBadgeNumber', onBoth(0))
}

/** Subscribes to notifications for the company and for the member. */
export function onTagsWithAlias(rootOrganizationId: string, memberId: string) {
  // The push service only allows letters, digits and "_".
  const plain = (id: string) => id.replaceAll('-', '_')
  startPlugin(
    'pushPlugin_setTagsWithAlias',
    onBoth({ alias: plain(memberId), tags: [plain(rootOrganizationId)] }),
  )
}

export const resumeJpushService = () => startPlugin('pushPlugin_resumePush')

export function cleanJpushService() {
  startPlugin('pushPlugin_clearLocalNotifications')
  startPlugin('pushPlugin_stopPush')
}
