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
  setApplicationIconBadgeNumber(count) {
    called('setApplicationIconBadgeNumber', count)
    // A client on iOS listens for an event, and has done so by now.
    openWaiting()
  },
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

type Listener = (opened: unknown) => void
let listener: Listener | undefined
/** A notification that started the client waits until the client listens. */
let waiting: object | undefined =
  launch?.by === 'push' ? { businessType: launch.type, businessId: launch.id } : undefined

function openWaiting() {
  const message = waiting
  waiting = undefined
  if (message) demo.openNotification(message)
}

Object.defineProperty(push, 'openNotificationCallback', {
  set(callback: Listener) {
    listener = callback
    openWaiting()
  },
})

demo.openNotification = message => {
  listener?.({ extras: message })
  document.dispatchEvent(Object.assign(new Event('jpush.openNotification'), { extras: message }))
}
