/*
 * Turns the numbered commands of pages into calls to native live rooms and the course player, and
 * also sets the status bar. The last value of a command is its number, which a table translates
 * into the name that the platform knows; the values before it travel on as arguments, sometimes
 * adjusted per platform. Android is reached through `exec` with a plug-in name, iOS through the
 * plug-in objects declared here. A number without an entry for the running platform sends nothing
 * and calls neither callback.
 */
import { exec } from '../shell/exec'
import { shell } from '../shell/host'
import { isAndroid, isIOS } from '../utils/env'
import type { PluginContext, PluginTable } from './types'

type Answer = (value?: any) => void

declare module '../shell/host' {
  interface ShellPlugins {
    /** Functions that the iOS shell offers as separate objects. */
    utility?: NativeFunctions
    video?: NativeFunctions
    gensee?: { openGensee(success: Answer, failure: Answer, args: unknown, name: string): void }
    statusBar?: {
      backgroundColorByName(name: string): void
      styleLightContent(): void
      styleDefault(): void
      overlaysWebView(overlays: boolean): void
    }
  }
}

/**
 * The success callback comes after the arguments here, while the `openGensee` function takes both
 * callbacks first.
 */
interface NativeFunctions {
  execNative(name: string, args: unknown, success: Answer, failure: Answer): void
}

/** A command for a native view ends in a number for the action; the other values are its arguments. */
function readCommand({ androidParams, iosParams }: Pick<PluginContext, 'androidParams' | 'iosParams'>) {
  // For example, ['hello', 2] gives code 2 and args ['hello']. A missing or empty list gives NaN,
  // which matches no table entry, so the callers do nothing.
  const list: unknown[] = (isIOS ? iosParams : androidParams) ?? []
  return { code: Number(list.at(-1)), args: list.slice(0, -1) }
}

/** The platform's own live room: the action on Android, and the function with its arguments on iOS. */
const roomCommands: Record<number, { action: string; name: string; iosArgs?: (args: unknown[]) => unknown }> =
  {
    0: { action: 'start', name: 'openLive' },
    1: { action: 'leave', name: 'closeLive', iosArgs: () => null },
    2: { action: 'sendChatmsg', name: 'execLiveFunctions', iosArgs: args => [...args, 'sendMessage:'] },
    3: { action: 'display', name: 'execLiveFunctions', iosArgs: args => [...args, 'setPCViewShow:'] },
    4: { action: 'qnrtcShare', name: 'showShareBottomPopView' },
    20: { action: 'startAppBusiness', name: 'loadLive' },
  }

/** Only opening and closing the live room report errors. */
const mayFail = [0, 1]

function qnrtcBusiness(context: PluginContext) {
  const { code, args } = readCommand(context)
  const command = roomCommands[code]
  if (!command) return
  const { resolve, reject } = context
  if (isAndroid)
    exec('QNrtcPlugin', command.action, args, resolve, mayFail.includes(code) ? reject : undefined)
  else {
    // The test is for the function, not for its result: closing the room must send null itself
    // instead of falling back to `args`. For sending a chat message, ['hello'] becomes ['hello',
    // 'sendMessage:'], with the native function's name last.
    const iosArgs = command.iosArgs ? command.iosArgs(args) : args
    shell()?.plugins.utility?.execNative(command.name, iosArgs, resolve, reject)
  }
}

/** The vendor's live room. The shell spells some names differently. */
const genseeCommands: Record<number, { action?: string; name?: string }> = {
  0: { action: 'startLive', name: 'openGensee' },
  1: { action: 'leaveLive', name: 'openGensee' },
  2: { action: 'chatLive', name: 'sendMessageForAll' },
  3: { action: 'qaLive', name: 'sendQA' },
  4: { name: 'receivceMessage' },
  5: { name: 'receivceQA' },
  6: { name: 'backwardAction' },
  7: { name: 'shareAction' },
  8: { action: 'getCollect', name: 'collectionAction' },
  9: { action: 'toast' },
  10: { name: 'listenHandup' },
  11: { action: 'hideDoc', name: 'toggleDocView' },
  12: { name: 'collectToast' },
  13: { action: 'vod', name: 'openGensee' },
}

function genseeBusiness(context: PluginContext) {
  const { code, args } = readCommand(context)
  // The empty object lets an unknown number pass through both conditions below without an error.
  // An entry with just a `name`, such as 4, is likewise skipped on Android.
  const { action, name } = genseeCommands[code] ?? {}
  const { resolve, reject } = context
  // Android expects whether to hide the document, iOS whether to show it.
  if (isAndroid && action) exec('LivePlugin', action, action === 'hideDoc' ? [!args[0]] : args, resolve)
  // With [true, 11], iOS receives [true] for 'toggleDocView', whereas Android receives [false] for
  // 'hideDoc'.
  if (isIOS && name) shell()?.plugins.gensee?.openGensee(resolve, reject, args, name)
}

/** Commands for the native course player. */
export const VIDEO_CONST = {
  LOAD_CODE: 0,
  PLAY_CODE: 1,
  PAUSE_CODE: 2,
  SEEK_TO_CODE: 5,
  WIFI_TIP_CODE: 6,
  RELEASE: 24,
  VIDEO_DEACTIVE: 33,
  VIDEO_ACTIVE: 34,
  COURSE_TIME_TIP: 35,
  COMPLETED_PROGRESS_CODE: 36,
} as const
/**
 * Kept apart from the shared constants because `m3u8VideoBusiness` has to recognise this number
 * and ignore it; the two table methods do send it.
 */
const closeCatalogue = 39

/**
 * Hiding and showing the player share the action 'display'; the argument that `videoCommand` sets,
 * 0 or 1, tells them apart.
 */
const videoActions: Record<number, string> = {
  [VIDEO_CONST.LOAD_CODE]: 'startup',
  [VIDEO_CONST.PLAY_CODE]: 'play',
  [VIDEO_CONST.PAUSE_CODE]: 'pause',
  [VIDEO_CONST.SEEK_TO_CODE]: 'seekTo',
  [VIDEO_CONST.WIFI_TIP_CODE]: 'wifiTip',
  [VIDEO_CONST.RELEASE]: 'release',
  [VIDEO_CONST.VIDEO_DEACTIVE]: 'display',
  [VIDEO_CONST.VIDEO_ACTIVE]: 'display',
  [VIDEO_CONST.COURSE_TIME_TIP]: 'courseTimeTip',
  [VIDEO_CONST.COMPLETED_PROGRESS_CODE]: 'updateCompletedProgress',
  [closeCatalogue]: 'closeCourseCatalog',
}

function videoCommand(context: Pick<PluginContext, 'androidParams' | 'iosParams'>) {
  const { code, args } = readCommand(context)
  // These arguments replace what the page sent. An undefined entry keeps the page's own, while an
  // empty array counts as a replacement: ['x', 35] sends [] on Android but ['x'] on iOS.
  const fixedArgs: Record<number, unknown[] | undefined> = {
    [VIDEO_CONST.VIDEO_DEACTIVE]: [0],
    [VIDEO_CONST.VIDEO_ACTIVE]: [1],
    [VIDEO_CONST.COURSE_TIME_TIP]: isAndroid ? [] : undefined,
  }
  return { code, action: videoActions[code], args: fixedArgs[code] ?? args }
}

/**
 * Does nothing on iOS, as its counterpart below does nothing on Android, so a call on the wrong
 * platform gets no answer.
 */
function androidVideoBusiness(context: PluginContext) {
  const { action, args } = videoCommand(context)
  if (isAndroid && action) exec('VideoPlugin', action, args, context.resolve, context.reject)
}

function iosVideoBusiness(context: PluginContext) {
  const { action, args } = videoCommand(context)
  if (isIOS && action) shell()?.plugins.video?.execNative(action, args, context.resolve, context.reject)
}

/** The same player, called by a bridge handler. Only iOS returns an answer. */
export function m3u8VideoBusiness(list: unknown[]): Promise<unknown> | undefined {
  // The list fills both platform slots, so `readCommand` finds the same command whichever one it
  // reads.
  const { code, action, args } = videoCommand({ androidParams: list, iosParams: list })
  if (!action || code === closeCatalogue) return undefined
  // `void` drops whatever `exec` returns, so the caller gets undefined and has nothing to wait for
  // on Android.
  if (isAndroid) return void exec('VideoPlugin', action, args)
  return new Promise((resolve, reject) => shell()?.plugins.video?.execNative(action, args, resolve, reject))
}

/** On a dark page the status bar has light text on black; on others the page extends behind it. */
function statusBarShowsHide({ androidParams, iosParams, resolve, reject }: PluginContext) {
  // The whole list goes to Android unchanged. The wrapped callbacks keep the shell's answer from
  // the page, which just learns of success or failure.
  if (isAndroid) {
    exec(
      'AndUtilPlugin',
      'statusBarShowsHide',
      androidParams ?? [],
      () => resolve(),
      () => reject(),
    )
    return
  }
  const bar = shell()?.plugins.statusBar
  // The first value says whether the page is dark; a missing or empty list counts as not dark.
  // These calls have no callbacks, so the page gets no answer on iOS.
  if (iosParams?.[0]) {
    bar?.backgroundColorByName('black')
    bar?.styleLightContent()
    bar?.overlaysWebView(false)
  } else {
    bar?.styleDefault()
    bar?.overlaysWebView(true)
  }
}

/**
 * The bridge handler's function is left out because it takes a plain list, whereas table methods
 * receive a context with callbacks.
 */
export const nativeViewMethods: PluginTable = {
  qnrtcBusiness,
  genseeBusiness,
  androidVideoBusiness,
  iosVideoBusiness,
  statusBarShowsHide,
}
