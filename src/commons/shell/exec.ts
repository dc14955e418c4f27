import { shell } from './host'

type Answer = (value: any) => void

/** Calls a native action of the phone shell when it is ready. In a browser no callback is called. */
export function exec(
  service: string,
  action: string,
  args: unknown[] = [],
  success: Answer = () => {},
  failure: Answer = () => {},
) {
  const host = shell()
  if (!host) {
    console.log('exec:', `no phone shell for ${service}.${action}`)
    return
  }
  host.onReady(() => host.exec(success, failure, service, action, args))
}
