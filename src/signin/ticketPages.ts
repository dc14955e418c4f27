import type { AccessTokenReply } from '@/api/login'
import { signInPageAPI, type WrappedToken } from '@/api/signInPages'
import { clientAddress, handOverAddress, loginAddress, messagePath, pcSiteAddress } from './addresses'
import { companyText, textOf, toldOffline, type Failure } from './failures'
import { isPhone, queryValue, readState } from './query'
import { aboutBrowser, send } from './request'
import { hideOverlay, openWindow, say } from './shell'
import { cacheLoginState, h5CallAPPScanFlag, isLoggedIn, keepMember, saveCookie } from './stored'
import { accountOf, messengerTicketCode } from './tickets'

const redirecting = '登录成功正在跳转...'
const freeLogin = (code: string | undefined, companyId: string, loginType: string | number) =>
  `${signInPageAPI.freeLogin}?code=${code ?? ''}&companyId=${encodeURIComponent(companyId)}&type=1&loginType=${loginType}${aboutBrowser()}`

/** Signed in on a phone: the client takes over, and the way back does not lead here. */
function openClient(reply: AccessTokenReply, address: string) {
  saveCookie(reply)
  keepMember(reply)
  say(redirecting)
  setTimeout(() => location.replace(address))
}

/** What a page does after a failure that it has words for: it stays, and offers the client's own sign-in. */
function stayOrGoOn(failure: Failure, login: string, otherwise: string) {
  if (toldOffline(failure)) return
  const text = companyText(failure)
  if (!text) return location.replace(otherwise)
  alert(text)
  say(text, { 返回登录: login })
}

/** A portal's ticket or code, by the old sign-in or the new one. */
export async function commonAuth() {
  hideOverlay()
  const [ticket, ticketType] = [queryValue('ticket'), queryValue('ticketType')]
  const [companyId, qrSwitch] = [queryValue('companyId'), queryValue('qrswitch')]
  const loginType = queryValue('loginType') || (isPhone() ? '4' : '3')
  const isNew = queryValue('version') === '2'
  const caches = queryValue('loginCache') === '1'
  const client = clientAddress({ qrSwitch, companyId })
  h5CallAPPScanFlag(qrSwitch, companyId)

  function processAfterLogin(reply: AccessTokenReply) {
    const [msgRecordId, courseId] = [queryValue('msgRecordId'), queryValue('courseId')]
    if (Number(loginType) === 3) {
      const address = pcSiteAddress(reply, { state: msgRecordId && messagePath.pcSite + msgRecordId })
      if (queryValue('newWin') === '1') return openWindow(address, '已经在新窗口打开该页面')
      return location.assign(address)
    }
    keepMember(reply)
    say(redirecting)
    const course = `${location.origin}/app/wechat/#/study/course/detail/${encodeURIComponent(courseId)}`
    const message = `${client}/${messagePath.client}${msgRecordId}`
    setTimeout(() => location.replace(courseId ? course : msgRecordId ? message : client))
  }

  async function handleLoginType(): Promise<AccessTokenReply> {
    if (!isNew) {
      const code = await messengerTicketCode(ticket, ticketType)
      return send(freeLogin(code, companyId, loginType))
    }
    const query = location.search + (location.search.includes('loginType') ? '' : `&loginType=${loginType}`)
    const reply = await send<WrappedToken>(`${signInPageAPI.commonLogin}${query}`, {})
    if (reply.errorCode !== 0 || !reply.data) throw reply
    return reply.data
  }

  const whose = { companyId, account: caches ? await accountOf(ticket, ticketType) : undefined }
  const known = caches ? isLoggedIn(whose) : undefined
  if (known) {
    saveCookie(known)
    return processAfterLogin(known)
  }
  try {
    const reply = await handleLoginType()
    if (!reply.access_token) return location.replace(loginAddress(client, '/home'))
    saveCookie(reply)
    if (caches) cacheLoginState(reply, whose)
    processAfterLogin(reply)
  } catch (failure) {
    if (toldOffline(failure as Failure)) return
    alert(textOf(failure as Failure))
    location.replace(isNew ? loginAddress(client, '/home') : client)
  }
}

/** A portal's ticket, always for the client. */
export async function freeAuth() {
  hideOverlay()
  const [companyId, qrSwitch] = [queryValue('companyId'), queryValue('qrswitch')]
  const client = clientAddress({ qrSwitch, companyId, isFresh: true })
  h5CallAPPScanFlag(qrSwitch, companyId)
  try {
    const code = await messengerTicketCode(queryValue('ticket'), queryValue('ticketType'))
    const path = freeLogin(code, companyId, queryValue('loginType') || 2)
    const reply = await send<AccessTokenReply>(path)
    if (reply.access_token) openClient(reply, `${client}/home`)
    else location.replace(loginAddress(client))
  } catch (failure) {
    stayOrGoOn(failure as Failure, loginAddress(client), `${client}/home`)
  }
}

/** A DingTalk code. */
export async function dingTalkAuth() {
  const { companyId, modulePath } = readState(queryValue('state'))
  const msgRecordId = queryValue('msgRecordId')
  const client = clientAddress({ qrSwitch: '0', companyId })
  try {
    const code = encodeURIComponent(queryValue('code'))
    const reply = await send<AccessTokenReply>(freeLogin(code, companyId, 1))
    if (!reply.access_token) return location.replace(loginAddress(client, modulePath))
    if (isPhone()) {
      const path = msgRecordId ? messagePath.client + msgRecordId : modulePath
      return openClient(reply, handOverAddress(client, path))
    }
    saveCookie(reply)
    const state = msgRecordId ? messagePath.pcSite + msgRecordId : '/home'
    openWindow(pcSiteAddress(reply, { state, isChinese: true }), '已经在外部浏览器打开该页面')
  } catch (failure) {
    if (toldOffline(failure as Failure)) return
    if (!isPhone()) return openWindow(location.origin, '请在打开的页面中登录')
    const login = loginAddress(client, modulePath)
    stayOrGoOn(failure as Failure, login, login)
  }
}

/** A code of a WeChat official account, or of another portal that `type` names. */
export async function weChatAuth() {
  const [state, type] = [queryValue('state'), queryValue('type')]
  const client = clientAddress({ qrSwitch: queryValue('qrswitch'), companyId: state })
  const code = `code=${encodeURIComponent(queryValue('code'))}`
  const company = `companyId=${encodeURIComponent(type ? queryValue('companyId') : state)}`
  const path = type
    ? `${signInPageAPI.otherPortal}?${code}&${company}&type=${encodeURIComponent(type)}`
    : `${signInPageAPI.officialAccount}?${code}&${company}`
  try {
    const reply = await send<AccessTokenReply>(path + aboutBrowser())
    if (reply.access_token) openClient(reply, `${client}/home`)
    else location.replace(loginAddress(client))
  } catch (failure) {
    stayOrGoOn(failure as Failure, loginAddress(client), `${client}/home`)
  }
}
