/*
 * Builds a table of plug-in methods that all work alike: each picks the arguments meant for the
 * running platform and hands them, with both callbacks, to `exec`. The name lists decide on which
 * platforms a method does anything.
 */
import { exec } from '../shell/exec'
import { isAndroid, isIOS } from '../utils/env'
import type { PluginMethod, PluginTable } from './types'

type Platform = 'android' | 'ios'

/** Passes the call to the method of the same name in the shell's client service, on the platforms that have it. */
const toShell =
  (action: string, platforms: readonly Platform[]): PluginMethod =>
  ({ androidParams, iosParams, resolve, reject }) => {
    const current = isAndroid ? 'android' : isIOS ? 'ios' : undefined
    // On a platform outside the list the call ends here: `exec` is not reached, and neither
    // `resolve` nor `reject` runs.
    if (!current || !platforms.includes(current)) return
    const params = current === 'android' ? androidParams : iosParams
    // `exec` gets a list: an array goes as it is, null or undefined gives [], and a single value,
    // even 0, gives [0].
    exec('Client', action, Array.isArray(params) ? params : params == null ? [] : [params], resolve, reject)
  }

const onAndroid = [
  'androidEndUrl',
  'androidInput',
  'androidJudgeNet',
  'androidOpenMedia',
  'androidSVMask',
  'enablePrevent',
  'resizeActivity',
]
const onIos = ['iosStartShareFunc', 'iosClearShareFunc', 'iosCaptureListnener']
const onBoth = [
  'androidStartShareFunc',
  'faceDetectLogin',
  'isGoHomeDesktop',
  'saveImageByUrl',
  'saveImageDataToLibrary',
  'setCookie',
  'splashHide',
  'storageSaveNativeCache',
  'visitUrl',
  'voiceAs',
]

const methods = (names: string[], platforms: Platform[]) =>
  names.map(name => [name, toShell(name, platforms)] as const)

export const shellMethods: PluginTable = Object.fromEntries([
  ...methods(onAndroid, ['android']),
  ...methods(onIos, ['ios']),
  ...methods(onBoth, ['android', 'ios']),
])
