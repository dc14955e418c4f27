import type { AccessTokenReply } from '@/api/login'
import { clientAddress, handOverAddress, loginAddress, messagePath, pcSiteAddress } from './addresses'
import { textOf, toldOffline, type Failure } from './failures'
import { dingTalkCode, isDingTalk, loadMessengerSdk, messengerPlatform } from './messengers'
import { decodedAgain, isPhone, queryValue, readState } from './query'
import { send } from './request'
import { again, openWindow, say } from './shell'
import { keepMember, saveCookie } from './stored'
import { keepCopy } from '@/commons/device/keepCopy'

/** A messenger that says nothing for so long may still answer; the member learns what the page waits for. */
const patience = 10_000

/** WeLink's own windows cannot be opened from a script. */
const weLink = 4

function readMessengerQuery() {
  const { companyId, modulePath } = readState(decodedAgain(queryValue('state')))
  const company = companyId || queryValue('companyId')
  const qrSwitch = isDingTalk ? '0' : queryValue('qrswitch')
  return {
    companyId: company,
    modulePath,
    corpId: queryValue('corpId'),
    msgRecordId: queryValue('msgRecordId'),
    msgId: queryValue('msgId'),
    newWin: queryValue('newWin') === '1',
    client: clientAddress({ qrSwitch, companyId: company, isFresh: true }),
  }
}
type MessengerPage = ReturnType<typeof readMessengerQuery>

/** `fromWxAuth` marks that WeChat was asked for an authorisation. */
const authorisation = {
  isUnderWay: () => Boolean(Number(localStorage.getItem('fromWxAuth'))),
  wasLeft: () => localStorage.getItem('fromWxAuth') === 'logout',
}

/** The code that DingTalk hands over through its script alone. Other messengers' scripts have no part in the sign-in. */
async function codeByScript({ corpId }: MessengerPage): Promise<string> {
  const script = loadMessengerSdk()
  if (!isDingTalk || !corpId) {
    script.catch(() => console.log('The messenger has no script'))
    return ''
  }
  const waiting = setTimeout(() => say('钉钉没有返回授权码，请稍候或重试', again()), patience)
  try {
    await script
    return await dingTalkCode(corpId)
  } finally {
    clearTimeout(waiting)
  }
}

function requestMessengerToken({ companyId }: MessengerPage, code: string) {
  const query = `${location.search || '?'}&loginType=${messengerPlatform}&companyId=${encodeURIComponent(companyId)}`
  const path = `security-center/common-login/access-token${query}${code && `&code=${encodeURIComponent(code)}`}`
  return send<AccessTokenReply>(path, { body: new FormData() })
}

/** The message that a notice is about; without an answer the member goes on without it. */
async function messageOf({ msgId, msgRecordId }: MessengerPage, memberId: string) {
  if (!msgId) return msgRecordId
  const path = `message-cloud/message-notice/find?msgId=${encodeURIComponent(msgId)}&memberId=${memberId}`
  const notice = await send<{ id?: string }>(path).catch(() => undefined)
  return notice?.id ?? msgRecordId
}

async function onMessengerLoginSucceeded(page: MessengerPage, reply: AccessTokenReply) {
  saveCookie(reply)
  if (isPhone()) {
    if (authorisation.isUnderWay()) keepCopy('fromWxAuth', '2')
    if (reply.company_name) keepCopy('company_name', reply.company_name)
    keepMember(reply)
  }
  const message = await messageOf(page, reply.userid)
  if (isPhone()) {
    const path = message ? messagePath.client + message : page.modulePath.replace('home-v', 'business-home')
    return location.replace(handOverAddress(page.client, path))
  }
  const path = page.modulePath.replace('business-home', 'home-v')
  const state = message ? messagePath.pcSite + message : path || '/home'
  const address = pcSiteAddress(reply, { state, isWhole: true, isChinese: true })
  if (page.newWin && messengerPlatform !== weLink) openWindow(address, '已经在外部浏览器打开该页面')
  else location.assign(address)
}

function onMessengerLoginFailed({ client, companyId, modulePath }: MessengerPage, failure: Failure) {
  if (toldOffline(failure)) return
  if (failure.errorCode) alert(textOf(failure))
  if (!isPhone()) return openWindow(location.origin, '请在打开的页面中登录')
  if (authorisation.isUnderWay() || authorisation.wasLeft()) {
    localStorage.removeItem('fromWxAuth')
    const query = `companyId=${encodeURIComponent(companyId)}`
    return location.replace(`${location.origin}/app/wechat/#/authorizedLogin?${query}`)
  }
  location.replace(loginAddress(client, modulePath))
}

/** Signs in whoever comes from a messenger, with what it says about them. */
export async function messengerPage() {
  const page = readMessengerQuery()
  let code: string
  try {
    code = await codeByScript(page)
  } catch {
    return say('钉钉脚本加载失败', again())
  }
  try {
    const reply = await requestMessengerToken(page, code)
    // A second factor is asked for by the client's own form.
    if (reply.access_token) await onMessengerLoginSucceeded(page, reply)
    else location.replace(loginAddress(page.client, page.modulePath))
  } catch (failure) {
    onMessengerLoginFailed(page, failure as Failure)
  }
}

/** The same, after it has shown what the messenger sent. */
export function diagnosticPage() {
  alert(`参数：${location.href.replace(/([?&]code=)[^&#]*/g, '$1')}`)
  alert(`浏览器信息${JSON.stringify(navigator.userAgent)}`)
  return messengerPage()
}
