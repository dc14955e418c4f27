import type { PushPlugin } from '../../src/commons/shell/host'
import { answer, demo } from './demo'
import { launch } from './launch'
import { phone } from './phone'

const called = (name: string, args?: unknown) => void answer('exec', `push.${name}`, args, undefined)

const natives: Record<string, () => void> = {
  // The phone's own settings come to the front, and the client comes back after them.
  openNotificationsSetting() {
    demo.setPhone({ notifies: window.confirm('系统设置：允许通知？') })
    document.dispatchEvent(new Event('resume'))
  },
}

/** The phone's push service. `demoShell.openNotification` plays a member who taps a notification. */
export const push: PushPlugin = {
  init: () => called('init'),
  setDebugMode: on => called('setDebugMode', on),
  setApplicationIconBadgeNumber: count => called('setApplicationIconBadgeNumber', count),
  setBadge: count => called('setBadge', count),
  setStatisticsOpen: on => called('setStatisticsOpen', on),
  getRegistrationID: success => success('demo-device'),
  setTagsWithAlias(tags, alias, success) {
    called('setTagsWithAlias', { tags, alias })
    success()
  },
  stopPush: () => called('stopPush'),
  resumePush: () => called('resumePush'),
  clearLocalNotifications: () => called('clearLocalNotifications'),
  getUserNotificationSettings: success =>
    void answer('exec', 'push.settings', undefined, () => (phone().notifies ? '1' : '0')).then(success),
  callNative: (name, args, success) => void answer('exec', `push.${name}`, args, natives[name]).then(success),
}

demo.openNotification = message => {
  push.openNotificationCallback?.({ extras: message })
  document.dispatchEvent(Object.assign(new Event('jpush.openNotification'), { extras: message }))
}

// A notification that started the client is told once, as soon as the phone is ready. Nobody may miss it.
if (launch?.by === 'push') {
  const message = { businessType: launch.type, businessId: launch.id }
  document.addEventListener('deviceready', () => demo.openNotification(message), { once: true })
}
