/*
 * Reads the notification permission and opens the system's notification settings through the
 * shell's push plug-in, wrapping its callbacks in promises.
 */
import { shell } from './host'

type Answer = (value?: any) => void

declare module './host' {
  interface PushPlugin {
    /** Answers "1" if the client may show notifications. */
    getUserNotificationSettings(answer: Answer): void
    callNative(name: string, args: unknown[], answer: Answer): void
  }
  interface ShellPlugins {
    push?: PushPlugin
  }
}

const push = () => {
  const plugin = shell()?.plugins.push
  if (!plugin) throw new Error('The shell has no push plug-in')
  return plugin
}

/**
 * `push()` runs inside the promise, so a shell without the plug-in leads to a rejection instead of
 * a synchronous throw.
 */
export const getUserNotificationStatus = async () =>
  new Promise<string>(resolve => push().getUserNotificationSettings(resolve))

/** Opens the system settings for the client's notifications. */
export const openNotificationSetting = async () =>
  new Promise<void>(resolve => push().callNative('openNotificationsSetting', [], resolve))
