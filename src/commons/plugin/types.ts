/** The second argument of `startPlugin`: arguments and callbacks for each platform. */
export interface PluginCallOptions {
  androidParams?: any
  iosParams?: any
  androidSuc?: (answer: any) => void
  androidFailed?: (error: any) => void
  iosSuc?: (answer: any) => void
  iosFailed?: (error: any) => void
  useCloudFile?: boolean
}

/** What a method of the plug-in table receives. */
export interface PluginContext {
  androidParams: any
  iosParams: any
  resolve: (answer?: any) => void
  reject: (error?: any) => void
  useCloudFile?: boolean
}

export type PluginMethod = (context: PluginContext) => unknown
export type PluginTable = Record<string, PluginMethod | unknown>
