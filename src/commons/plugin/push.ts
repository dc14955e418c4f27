/*
 * Offers the shell's push plug-in to pages as table methods. The plug-in is looked up anew at each
 * call, so loading this module doesn't require it. Optional methods log a failure, while the
 * others let it reach the caller. Opened notifications arrive through a property on Android and a
 * document event on iOS, and both end in the context's `resolve`.
 */
import { shell } from '../shell/host'
import { isAndroid, isIOS } from '../utils/env'
import type { PluginContext, PluginMethod, PluginTable } from './types'

type Answer = (value?: any) => void

declare module '../shell/host' {
  interface PushPlugin {
    init(): void
    setDebugMode(on: boolean): void
    setApplicationIconBadgeNumber(count: number): void
    setBadge(count: number): void
    setStatisticsOpen(on: boolean): void
    /** Set by the client on Android; iOS fires a document event instead. */
    openNotificationCallback?: Answer
    getRegistrationID(answer: Answer): void
    setTagsWithAlias(tags: string[], alias: string, success: Answer, failure: Answer): void
    stopPush(): void
    resumePush(): void
    clearLocalNotifications(): void
  }
}

/**
 * Throws if the shell or its push plug-in is missing; `quiet` relies on this to catch and log it.
 */
const push = () => shell()!.plugins.push!
const paramOf = ({ androidParams, iosParams }: PluginContext) => (isAndroid ? androidParams : iosParams)

/** For optional methods: a missing plug-in is only logged. */
const quiet =
  (method: PluginMethod): PluginMethod =>
  context => {
    // Catches what the call throws directly. The method then returns undefined, and `reject` is
    // not called.
    try {
      return method(context)
    } catch (error) {
      return console.log('push:', error)
    }
  }

/**
 * The function must be remembered, because `removeEventListener` needs the very same one.
 */
let listener: Answer | undefined

/** Only one listener at a time, as on Android. */
function listenOnIos(answer: Answer) {
  const event = 'jpush.openNotification'
  // Each call brings a new `resolve`; without this removal, one opened notification would be
  // reported to the old and the new listener.
  if (listener) document.removeEventListener(event, listener)
  document.addEventListener(event, answer)
  listener = answer
}

export const pushPluginTable: PluginTable = {
  // On iOS this returns false without touching the plug-in; the badge method below does the same
  // on Android.
  pushPlugin_Init: () => isAndroid && push().init(),
  pushPlugin_setDebugMode: (context: PluginContext) => push().setDebugMode(paramOf(context)),
  pushPlugin_setApplicationIconBadgeNumber: (context: PluginContext) =>
    push().setApplicationIconBadgeNumber(paramOf(context)),
  pushPlugin_setBadge: ({ iosParams }: PluginContext) => isIOS && push().setBadge(iosParams),
  pushPlugin_setStatisticsOpen: (context: PluginContext) => push().setStatisticsOpen(paramOf(context)),
  pushPlugin_openNotificationCallback({ resolve }: PluginContext) {
    // Assigning again replaces the earlier callback, which may run once for each opened
    // notification.
    if (isAndroid) push().openNotificationCallback = resolve
    else listenOnIos(resolve)
  },
  pushPlugin_getRegistrationID: quiet(({ resolve }) => push().getRegistrationID(resolve)),
  pushPlugin_setTagsWithAlias: quiet(context => {
    // Missing parameters make this line throw, which `quiet` logs as well. The plug-in takes the
    // tags before the alias.
    const { alias, tags } = paramOf(context)
    push().setTagsWithAlias(tags, alias, context.resolve, context.reject)
  }),
  pushPlugin_stopPush: () => push().stopPush(),
  pushPlugin_resumePush: () => push().resumePush(),
  pushPlugin_clearLocalNotifications: () => push().clearLocalNotifications(),
  pushPlugin_getUserNotificationStatus: quiet(({ resolve }) => push().getUserNotificationSettings(resolve)),
  pushPlugin_openNotificationSetting: quiet(({ resolve }) =>
    push().callNative('openNotificationsSetting', [], resolve),
  ),
}
