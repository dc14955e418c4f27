import { deployment } from '@/commons/settings/deployment'
import { isPC } from '@/commons/utils/env'
import { decodedAgain, rawValue } from './query'
import { say } from './shell'

/** Where each device keeps the token of who is signed in, and its field. */
const places = {
  computer: { key: 'token', field: 'access_token' },
  phone: { key: 'app.activity.frist.user.token', field: 'accessToken' },
}

function storedToken(): string {
  const { key, field } = isPC() ? places.computer : places.phone
  try {
    return JSON.parse(localStorage.getItem(key) ?? '{}')[field] ?? ''
  } catch {
    return ''
  }
}

/**
 * The address that gets the code; nothing when it is on no list. What the application wrote into its own query goes back
 * as it came.
 */
export function returnAddress(redirect: string, code: string, state: string, origins: readonly string[]) {
  const base = decodedAgain(decodedAgain(redirect))
  const query = `${base.includes('?') ? '' : '?'}&code=${code}${state && `&state=${state}`}`
  try {
    return origins.includes(new URL(base).origin) ? base + query : undefined
  } catch {
    return undefined
  }
}

/** Sends who is signed in back to an outside application that the deployment trusts. */
export function relay() {
  const address = returnAddress(
    rawValue('redirect_uri'),
    rawValue('code') || encodeURIComponent(storedToken()),
    rawValue('state'),
    deployment.oauthRedirectAllowList,
  )
  if (!address) return say('无法返回该应用：地址未被授权')
  if (!rawValue('code') && !storedToken())
    return say('请先登录学习平台', { 去登录: `${location.origin}/app/wechat/#/login` })
  location.assign(address)
}
