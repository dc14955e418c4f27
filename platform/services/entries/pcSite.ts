/*
 * Plays the computer side of a sign-in by QR code. Opening demo/pc puts a fresh key into
 * data.pcSignIns and shows it as a QR code; the page then asks for that key once a second. When a
 * signed-in phone confirms the key, a session token is stored beside it, the next poll picks it
 * up, and the browser moves to the greeting page with the token in the address's hash.
 */
import { randomBytes } from 'node:crypto'
import encodeQR from 'qr'
import type { Platform } from '../../types'
import { loginAPI } from '../../../src/api/login'
import { clientBase } from '../../../src/commons/settings/clientBase'
import { demoPage } from '../../core/page'
import { companyId } from '../../data/organizations'

const minutes = 60_000

/** Greets whom a hand-over brings; without a token it leads to the client, as the bare address does. */
const greeting = `<main></main><script>
const token = new URLSearchParams(location.hash.slice(2)).get('access_token')
if (!token) location.replace('${clientBase}')
else fetch('/demo/pc/member', { headers: { authorization: 'Bearer__' + token } }).then(reply => reply.json()).then(({ fullName, message }) => {
  document.querySelector('main').textContent = fullName ? '您好，' + fullName + '！您已登录电脑端。' : message
  if (fullName) localStorage.setItem('token', JSON.stringify({ access_token: token }))
})
</script>`

/** The company's site for computers, as far as the client meets it. */
export function pcSite({ get, put, data, now }: Platform) {
  get('', () => demoPage('柏岭网络学院电脑端', greeting, 'zh'))
  get('demo/pc/member', ({ member: { fullName } }) => ({ fullName }))

  get('demo/pc', () => {
    const key = randomBytes(8).toString('hex')
    data.pcSignIns.set(key, { until: now() + 2 * minutes })
    const text = `https://pc.bailing.example/login?loginUUid=${key}&organization=${companyId}`
    const script = `<script>
const timer = setInterval(async () => {
  const { token } = await (await fetch('/demo/pc/${key}')).json()
  if (!token) return
  clearInterval(timer)
  location.replace('/#/access_token=' + token)
}, 1000)
</script>`
    const picture = `<div style="max-width:240px">${encodeQR(text, 'svg')}</div>`
    return demoPage(
      '扫码登录',
      `${picture}<article><code>${text.replace('&', '&amp;')}</code></article>${script}`,
      'zh',
    )
  })
  get('demo/pc/:key', ({ params }) => ({ token: data.pcSignIns.get(params.key!)?.token }))

  /** The phone lets the computer in, once. */
  put(loginAPI.loginqrCode, ({ query, member }) => {
    const waiting = data.pcSignIns.get(query.key!)
    // Answers '0' for an unknown key, one already confirmed, one older than two minutes, or a
    // member of another company than the demo's.
    if (!waiting || waiting.token || waiting.until < now() || member.companyId !== companyId)
      return { result: '0' }
    // The token both ends the page's polling and marks the key as used, so a second scan gets '0'.
    waiting.token = data.sessions.open(member)
    return { result: '1' }
  })
}
