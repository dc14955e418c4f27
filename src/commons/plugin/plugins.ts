/*
 * Joins the plug-in tables into one and calls their methods by name. Where two tables share a
 * name, the later one wins. A call passes the platform's parameters in a context, and answers come
 * back through the callbacks of the running platform or as the return value.
 */
import { rootVm } from '../rootView'
import { hasShell } from '../shell/host'
import { isAndroid, isIOS } from '../utils/env'
import { filePluginTable } from './files'
import { mediaMethods } from './media'
import { nativeViewMethods } from './nativeViews'
import { pushPluginTable } from './push'
import { shellMethods } from './shellMethods'
import type { PluginCallOptions, PluginTable } from './types'

/** All methods of the phone shell that the client calls, by name. */
export const pluginMethods: PluginTable = {
  ...shellMethods,
  ...mediaMethods,
  ...nativeViewMethods,
  ...pushPluginTable,
  ...filePluginTable,
}

function callBack(callback: ((value: any) => void) | undefined, value: unknown) {
  try {
    // An error thrown by a page's callback is logged here, so it doesn't reach the plug-in code
    // that is delivering the answer.
    callback?.(value)
  } catch (error) {
    console.log('插件问题:', error)
  }
}

/** Calls a method of the phone shell. In a browser it only hides the shared loader. */
export function startPlugin(name: string, options: PluginCallOptions = {}): unknown {
  if (!hasShell()) {
    // A call may come before the root view exists.
    if (rootVm) rootVm.loaded = false
    return
  }
  if (!(name in pluginMethods)) {
    console.log(`->${name}<- plugin method is not exist`)
    return
  }
  const method = pluginMethods[name]
  // An entry may be a plain value, which is handed back as it is.
  if (typeof method !== 'function') return method
  const {
    androidParams = null,
    iosParams = null,
    androidSuc,
    androidFailed,
    iosSuc,
    iosFailed,
    useCloudFile,
  } = options
  return method({
    androidParams,
    iosParams,
    resolve: (answer: unknown) => callBack(isAndroid ? androidSuc : isIOS ? iosSuc : undefined, answer),
    reject: (error: unknown) => callBack(isAndroid ? androidFailed : isIOS ? iosFailed : undefined, error),
    useCloudFile,
  })
}
