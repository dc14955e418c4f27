/*
 * Signs members in through the WeChat app. `doWechatLogin` first gets a code from the app's
 * plugin, then exchanges it at the server, and returns the reply without committing a sign-in. If
 * the server does not know the account, the code is handed to the page `/wechatLogin`, and the
 * failure still reaches the caller.
 */
import { loginAPI, type AccessTokenReply } from '@/api/login'
import { systemAPI } from '@/api/system'
import { readCopy } from '@/commons/device/keepCopy'
import { whileBusy } from '@/commons/feedback/busy'
import { errorCodeOf, showFailure } from '@/commons/feedback/failure'
import { postForm, postJson } from '@/commons/http/client'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { shell } from '@/commons/shell/host'
import { toast } from '@/commons/feedback/toast'
import type { Context } from '../types'
import { deviceFields } from './device'
import type { LoginState } from './state'

/**
 * Merges `auth` into the plugin's type. It exists for the compiler only and adds nothing at run
 * time.
 */
declare module '@/commons/shell/host' {
  interface WeChatPlugin {
    auth(
      scope: string,
      state: string,
      answer: (reply: { code: string }) => void,
      failure: (reason: string) => void,
    ): void
  }
}

/**
 * Compared with the plugin's reason character for character. With any other text here, a cancelled
 * request would show a toast like a real failure.
 */
const cancelled = '用户点击取消并返回'
/**
 * Compared strictly with the result of `errorCodeOf`, so it has to stay a number.
 */
const unboundAccount = 90144

type LoginContext = Context<LoginState>

/** Asks the WeChat app for an authorisation code. */
function callWechatAction(_: LoginContext): Promise<string> {
  return new Promise((resolve, reject) => {
    // Tells the member and settles the promise in one step, so that the caller does not wait
    // forever.
    const refuse = (text: string) => {
      toast(text)
      reject(new Error(text))
    }
    // A function, as authorisation may start only after `isInstalled` has confirmed that the app
    // is there.
    const authorise = () =>
      shell()!.plugins.weChat!.auth(
        'snsapi_userinfo',
        `_${Date.now()}`,
        ({ code }) => resolve(code),
        reason => (reason === cancelled ? reject(new Error(reason)) : refuse(reason)),
      )
    // The `!` marks only quiet the compiler. In a browser without the shell or the plugin, this
    // access throws, and the `catch` turns that into the message that WeChat is missing.
    try {
      shell()!.plugins.weChat!.isInstalled(
        installed => (installed ? authorise() : refuse(t('lkh.client.login.noWeChat'))),
        () => refuse(`err: ${t('lkh.186561')}`),
      )
    } catch {
      refuse(t('lkh.client.login.noWeChat'))
    }
  })
}

/** The account to bind to a WeChat account. */
export interface WeChatBinding {
  weChat_code: string
  company_name: string
  username: string
  pword: string
  captcha?: string
  captchaKey?: string
}

/** Signs in with a WeChat code. With a company name, the account of that company is bound to it first. */
async function loginByWechatAction(
  _: LoginContext,
  payload: WeChatBinding | { weChat_code: string; company_id: string; state: 'T' | 'F' },
): Promise<AccessTokenReply> {
  // Tests whether the key is present, not its value: an empty `company_name` still selects the
  // binding.
  const path = 'company_name' in payload ? loginAPI.bindWechatAndLogin : loginAPI.loginByWechat
  return (await postForm<AccessTokenReply>(path, { ...payload, ...deviceFields(), encrypt: true })).body
}

/** Signs in by WeChat and returns the response. The caller continues with it, or asks for a second factor. */
const doWechatLogin = ({ dispatch }: LoginContext): Promise<AccessTokenReply> =>
  whileBusy(async () => {
    // Outside the `try`, as `callWechatAction` has already shown its own failures, and a cancelled
    // request should show none.
    const code = await dispatch('callWechatAction')
    try {
      return await dispatch('loginByWechatAction', {
        weChat_code: code,
        company_id: readCopy('app_organization_id') || '1',
        state: window.companyId ? 'T' : 'F',
      })
    } catch (failure) {
      showFailure(failure)
      if (errorCodeOf(failure) === unboundAccount)
        rootVm.$router.push({ path: '/wechatLogin', query: { code } })
      // Thrown again even after the page has changed, as there is no reply that the caller could
      // continue with.
      throw failure
    }
  })

async function getWechatAuth(_: LoginContext, body: object): Promise<any> {
  return (await postJson(systemAPI.weixinAuth, body)).body
}

export const weChatActions = { callWechatAction, loginByWechatAction, doWechatLogin, getWechatAuth }
