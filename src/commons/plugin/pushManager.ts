import type { AppStore } from '@/store/types'
import { linkItems, openByType } from '../items/businessTypes'
import { fromJson } from '../device/fromJson'
import { openFromHome } from '../items/itemAddress'
import { isStartPage } from '../member/leadAway'
import { startPlugin } from './plugins'
import { rootVm } from '../rootView'
import { hasShell, shell } from '../shell/host'

/** What the server sends along with a notification: the item it is about, numbered as links are, or a page. */
export interface PushMessage {
  businessType?: number | string
  businessId?: string
  title?: string
  /** Path of a page of the client, for notifications that are about no item. */
  path?: string
}

const onBoth = (params: unknown) => ({ androidParams: params, iosParams: params })

/** Android wraps the fields in `extras`; iOS puts them into the event itself, some versions as JSON text. */
function readNotification(opened: any): PushMessage {
  const fields = opened?.extras ?? opened?.detail ?? opened ?? {}
  return typeof fields === 'string' ? fromJson(fields, {}) : fields
}

/** Opens what a notification is about, so that the way back ends at home. */
export function pushMsghander(_view: unknown, message: PushMessage) {
  rootVm.$store.commit('system/PUSH_CACAHE_MSG', '')
  const { businessType, businessId, title, path } = message
  if (businessId) openFromHome(() => openByType(linkItems, businessType, { id: businessId, title }))
  else if (path?.startsWith('/')) openFromHome(() => rootVm.$router.push(path))
}

/** Opens the notification that waits, if one does. Before the sign-in and the home page it goes on waiting. */
export function openKeptNotification() {
  if (!rootVm?.isLogin || isStartPage(rootVm.$router.currentRoute.value.path)) return
  const { pushCacheMsg } = rootVm.$store.state.system
  if (pushCacheMsg) pushMsghander(rootVm, pushCacheMsg)
}

/** Listens for notifications that the member opens. One may have started the client, and comes before any page. */
export function listenForNotifications(store: AppStore) {
  const onOpened = (opened: unknown) => {
    store.commit('system/PUSH_CACAHE_MSG', readNotification(opened))
    openKeptNotification()
  }
  shell()?.onReady(() => {
    startPlugin('pushPlugin_openNotificationCallback', { androidSuc: onOpened, iosSuc: onOpened })
  })
}

/** Starts receiving. */
export function jPushInitial() {
  if (!hasShell()) return
  startPlugin('pushPlugin_Init')
  startPlugin('pushPlugin_setApplicationIconBadgeNumber', onBoth(0))
}

/** Registers the member, so that notifications for the company and for the member arrive here. */
export function onTagsWithAlias(rootOrganizationId: string, memberId: string) {
  // The push service takes letters, digits and "_" only.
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
