import { deployment } from '@/commons/settings/deployment'

/** The messengers' own interfaces, as far as these pages call them. */
interface DingTalkCodes {
  ready(then: () => void): void
  runtime: {
    permission: {
      requestAuthCode(options: { corpId: string; onSuccess(answer: { code: string }): void }): void
    }
  }
}
interface WeLinkCodes {
  getAuthCode(): Promise<{ code: string }>
}
const scripts = () => window as unknown as { dd?: DingTalkCodes; HWH5?: WeLinkCodes }

const userAgent = navigator.userAgent.toLowerCase()

/** How the server numbers the messengers. */
const platforms: [word: string, code: number][] = [
  ['dingtalk', 1],
  ['wxwork', 2],
  ['micromessenger', 2],
  ['feishu', 3],
  ['weilink', 4],
]
export const messengerPlatform = platforms.find(([word]) => userAgent.includes(word))?.[1] ?? 0
export const isDingTalk = userAgent.includes('dingtalk')

/** Loads the script of the messenger around the page, where it needs one. */
export function loadMessengerSdk(): Promise<void> {
  const address = Object.entries(deployment.messengerScripts).find(([word]) => userAgent.includes(word))?.[1]
  if (!address) return Promise.resolve()
  return new Promise((resolve, reject) => {
    const script = Object.assign(document.createElement('script'), { src: address, async: true })
    script.onload = () => resolve()
    script.onerror = reject
    document.head.append(script)
  })
}

export const dingTalkCode = (corpId: string) =>
  new Promise<string>((resolve, reject) => {
    const { dd } = scripts()
    if (!dd) return reject(new Error('DingTalk is not there'))
    dd.ready(() => dd.runtime.permission.requestAuthCode({ corpId, onSuccess: ({ code }) => resolve(code) }))
  })

/** Nothing outside WeLink. */
export const weLinkCode = () => scripts().HWH5?.getAuthCode()
