/*
 * Issues the two kinds of proof that other services later use up: captchas drawn as pictures and
 * codes sent to a phone. A captcha is stored under the key that the client brings, and a code
 * under a purpose text that has to be the same where it is checked. The outbox page lists the sent
 * messages, so that codes can be read there.
 */
import { randomUUID } from 'node:crypto'
import type { Platform } from '../../types'
import { loginAPI } from '../../../src/api/login'
import { FileReply, refuse } from '../../core/exchange'
import { demoPage, escapeHtml } from '../../core/page'

/** Seconds before a second factor's code may be asked for again. */
const nextCodeAfter = 45

/**
 * Letters stand 26 units apart, each turned by up to 20 degrees either way about its own place:
 * the third starts at x 70 and turns about 76. Three random curves lie beneath them.
 */
function captchaPicture(text: string) {
  const tilt = () => Math.round(Math.random() * 40 - 20)
  const letters = [...text].map(
    (letter, i) =>
      `<text x="${18 + i * 26}" y="31" transform="rotate(${tilt()} ${24 + i * 26} 24)">${letter}</text>`,
  )
  const lines = [0, 1, 2].map(
    () =>
      `<path d="M0 ${24 + tilt()}Q60 ${24 + tilt() * 2} 132 ${24 + tilt()}" fill="none" stroke="#9db8dc"/>`,
  )
  return `<svg xmlns="http://www.w3.org/2000/svg" width="132" height="48" viewBox="0 0 132 48"><rect width="132" height="48" fill="#eef4fb"/>${lines.join('')}<g fill="#2a5ca8" font-family="Georgia,serif" font-size="28" font-weight="700">${letters.join('')}</g></svg>`
}

/** Picture captchas, and SMS codes with the outbox that shows them. */
export function proofs({ get, post, data }: Platform) {
  // Nothing is stored yet; the text for the key comes into being when the picture is fetched.
  get(loginAPI.captchaKey, () => ({ key: randomUUID() }))
  get(loginAPI.captchaUrl, ({ query }) => {
    const picture = captchaPicture(data.captchas.issue(query.captchaKey ?? query.rid ?? ''))
    // Each fetch issues a new text, so a picture kept in a cache could show an outdated one.
    return new FileReply(Buffer.from(picture), 'image/svg+xml', { 'cache-control': 'no-store' })
  })

  post(loginAPI.dynamicPassword, ({ form }) => {
    const isFactor = Boolean(form.factorLogin)
    // For a second factor the member comes from the mark that admit handed out, otherwise from the
    // phone number typed in.
    const member = isFactor
      ? data.members.find(data.secondFactors.get(form.factorMark))
      : data.members.where({ phone: form.username })[0]
    if (!member) refuse(90105, 'No such account')
    // signIn checks codes under these same two purposes, so a code for one step does not serve the
    // other.
    const code = data.smsCodes.issue(isFactor ? `factor ${member.id}` : `sign-in ${member.phone}`)
    data.sendMessage(member.phone, `【柏岭网络学院】登录验证码 ${code}，5 分钟内有效。`)
    return isFactor ? { time: nextCodeAfter } : {}
  })

  get('demo/outbox', () => {
    const messages = data.outbox
      .all()
      .reverse()
      .map(
        ({ to, text, time }) =>
          `<article><small>${escapeHtml(to)} · ${new Date(time).toLocaleTimeString('en-GB')}</small><br>${escapeHtml(text)}</article>`,
      )
    return demoPage(
      'Sent messages',
      `<meta http-equiv="refresh" content="3">${messages.join('') || '<p>Nothing was sent yet.</p>'}`,
    )
  })
}
