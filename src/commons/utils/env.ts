/** Where the client runs, as the user agent tells it. A Windows desktop counts as Android. */
export const inBrowser = typeof window !== 'undefined'
const UA = inBrowser ? navigator.userAgent.toLowerCase() : ''

export const isIE = /msie|trident/.test(UA)
export const isIE9 = UA.indexOf('msie 9.0') > 0
export const isEdge = UA.indexOf('edge/') > 0
export const isAndroid = UA.indexOf('android') > 0 || UA.includes('windows nt')
export const isIOS = /iphone|ipad|ipod|ios/.test(UA)
export const isChrome = /chrome\/\d+/.test(UA) && !isEdge
export const isWechat = UA.includes('micromessenger')
export const isDingTalk = UA.includes('dingtalk')
export const isLanxin = UA.includes('lanxin')
export const isWXWork = UA.includes('wxwork')
export const isFeishu = UA.includes('feishu')
export const isWelink = UA.includes('weilink')
/** Null on phones, not false: scripts outside the client compare it that way. */
export const isBrowser = inBrowser && !/Linux|iPhone|iPad/.test(navigator.platform) ? true : null

export const isPC = () => !/Android|iPhone|SymbianOS|Windows Phone|iPad|iPod/.test(navigator.userAgent)
export const isHttpsUrl = (url?: string) => /^https:\/\//i.test(url ?? '')
export const isHttpUrl = (url?: string) => /^http:\/\//i.test(url ?? '')
/** The system setting for reduced motion. */
export const wantsLessMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches
