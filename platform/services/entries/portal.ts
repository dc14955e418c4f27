/*
 * Lets a visitor arrive as if from a messenger or a company portal. With a known member and door
 * in the query, demo/portal issues a code, lets the door build its parameters and redirects to the
 * matching client page; otherwise it shows a form with both choices, which comes back to the same
 * address. Separate scripts under demo/messenger stand in for the bridge objects that messengers
 * give to pages inside them.
 */
import type { Platform } from '../../types'
import { clientBase } from '../../../src/commons/settings/clientBase'
import { encipherTicket } from '../../core/desCipher'
import { FileReply, redirect } from '../../core/exchange'
import { demoPage } from '../../core/page'
import { accounts, type Member } from '../../data/members'
import { companyId } from '../../data/organizations'

interface Door {
  name: string
  /** What follows the page's address. */
  query: (visit: { code: string; member: Member; page: string }) => Record<string, string>
}

/**
 * The company id alone, or with the page after a comma. Ampersands in the page become @, so
 * /a?x=1&y=2 is sent as /a?x=1@y=2.
 */
const state = (page: string) => (page ? `${companyId},${page.replaceAll('&', '@')}` : companyId)
/**
 * The account name must be the second field, since the sign-in pages split the deciphered ticket
 * at & and look up what follows.
 */
const ticket = ({ name }: Member) => encipherTicket(`portal&${name}`)

/** Every way in: a messenger's code, or a portal's ticket in each of its forms. */
const doors: Record<string, Door> = {
  auth: { name: '企业通讯工具', query: ({ code, page }) => ({ code, state: state(page) }) },
  'auth-new-window': {
    name: '企业通讯工具，电脑新窗口',
    query: ({ code, page }) => ({ code, state: state(page), newWin: '1' }),
  },
  'common-auth-1': {
    name: '门户票据 1',
    query: ({ member }) => ({ ticket: ticket(member), ticketType: '1' }),
  },
  'common-auth-2': { name: '门户账号 2', query: ({ member }) => ({ ticket: member.name, ticketType: '2' }) },
  'common-auth-3': { name: '门户票据 3', query: ({ member }) => ({ ticket: ticket(member) }) },
  'common-auth-new': { name: '门户新接口', query: ({ code }) => ({ code, version: '2' }) },
  'common-auth-kept': {
    name: '门户票据，保留登录',
    query: ({ member }) => ({ ticket: ticket(member), loginCache: '1' }),
  },
  'free-auth': { name: '免登票据', query: ({ member }) => ({ ticket: ticket(member) }) },
  'dingtalk-auth': { name: '钉钉授权码', query: ({ code, page }) => ({ code, state: state(page) }) },
  'wechat-auth': { name: '公众号授权码', query: ({ code }) => ({ code, state: companyId }) },
}
/** Several doors are one page with other queries. */
const pageOf = (door: string) => /^(common-auth|auth)/.exec(door)?.[0] ?? door

/**
 * The callbacks run at once; a scan is answered by whatever is typed into a prompt.
 */
const messengerScripts: Record<string, (code: string) => string> = {
  dingtalk: code =>
    `window.dd = { ready: then => then(), runtime: { permission: { requestAuthCode: ({ onSuccess }) => onSuccess({ code: '${code}' }) } }, biz: { util: { scan: ({ onSuccess }) => onSuccess({ text: prompt('二维码内容') }) }, navigation: { setTitle: ({ onSuccess }) => onSuccess() } }, device: { screen: { rotateView: ({ onSuccess }) => onSuccess(), resetView: ({ onSuccess }) => onSuccess() } } }`,
  lanxin: () => `window.lx = { scanQRCode: ({ success }) => success({ result: prompt('二维码内容') }) }`,
  wxwork: () => '',
}

/** `/demo/portal` plays messengers and portals from which members come. */
export function portal({ get, data }: Platform) {
  get('demo/portal', ({ query }) => {
    const member = data.members.where({ name: query.member })[0]
    if (member && doors[query.door!]) {
      const code = data.messengerCodes.issue(member.id)
      const values = doors[query.door!]!.query({ code, member, page: query.page ?? '' })
      const search = new URLSearchParams({ companyId, ...values })
      // Variants share a page: common-auth-1 and common-auth-kept both lead to common-auth.html,
      // auth-new-window to auth.html, while free-auth begins with neither prefix and keeps its own
      // name.
      return redirect(`${clientBase}${pageOf(query.door!)}.html?${search}`)
    }
    const options = (pairs: [string, string][]) =>
      pairs.map(([value, text]) => `<option value="${value}">${text}</option>`).join('')
    return demoPage(
      '门户与通讯工具',
      `<form><p><select name="member">${options(accounts.map(({ name }) => [name, name]))}</select></p>
<p><select name="door">${options(Object.entries(doors).map(([key, { name }]) => [key, name]))}</select></p>
<p><input name="page" placeholder="/study/course/detail/course-03"></p><button>进入</button></form>`,
      'zh',
    )
  })
  get('demo/messenger/:script', ({ params }) => {
    const name = params.script!.replace('.js', '')
    const code = data.messengerCodes.issue(data.members.where({ name: 'linxiao' })[0]!.id)
    // Each load carries a newly issued code, so the browser must not reuse an earlier copy. An
    // unknown script name yields an empty script instead of an error.
    return new FileReply(Buffer.from(messengerScripts[name]?.(code) ?? ''), 'text/javascript', {
      'cache-control': 'no-store',
    })
  })
}
