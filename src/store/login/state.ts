/*
 * Holds the sign-in state and the mutations that change it. Signing in builds one authorization
 * text and stores it in the state, the cookie and a saved copy; signing out clears these again.
 * The organisation lists and the page to open afterwards are not touched by either.
 */
import type { OrganizationOption } from '@/api/login'
import { setLocalUserInfo, type LocalUserInfo } from '@/commons/member/loginRecord'
import { storageKeys } from '@/commons/device/storageKeys'
import { dropCopy, keepCopy } from '@/commons/device/keepCopy'
import { dropCachedSignIn, removeSignInCookie, writeSignInCookie } from '@/commons/member/signInCookie'

export interface LoginState {
  isLogin: boolean
  /** "type__token" */
  authorization: string
  /** The page to open after the next sign-in. */
  afterRouterPath: string
  organizationList: OrganizationOption[]
  /**
   * The top-level organisations found by `findOrgsPicker`, while `organizationList` holds those
   * below a chosen one.
   */
  organizationPickList: OrganizationOption[]
}

export interface SignIn {
  /** Lifetime in seconds. */
  expire: number
  tokenType: string
  accessToken: string
  handle?: () => void
}

/**
 * A function, so that every call returns a new object with its own empty lists.
 */
export const state = (): LoginState => ({
  isLogin: false,
  authorization: '',
  afterRouterPath: '',
  organizationList: [],
  organizationPickList: [],
})

/** These change state, cookie and saved copies together, as the next start reads all of them. */
export const mutations = {
  USER_SIGNIN(state: LoginState, { expire, tokenType, accessToken, handle }: SignIn) {
    state.isLogin = true
    // Type "bearer" and token "abc" become "bearer__abc". The cookie and the saved copy reuse this
    // text, so the format is set here alone.
    state.authorization = `${tokenType}__${accessToken}`
    writeSignInCookie(state.authorization, expire)
    keepCopy('save_cookie', `authorization=${state.authorization}`)
    // Pages outside the client read this.
    keepCopy(storageKeys.activity.FRIST_USER_TOKEN, JSON.stringify({ accessToken }))
    // Runs last, so the callback already finds the new state, cookie and copies.
    handle?.()
  },
  USER_SIGNOUT(state: LoginState) {
    state.isLogin = false
    state.authorization = ''
    removeSignInCookie()
    keepCopy('save_cookie', '')
    dropCopy(storageKeys.activity.FRIST_USER_TOKEN)
    dropCachedSignIn()
  },
  // Changes no state: the record goes straight to `setLocalUserInfo`.
  CACHE_LOGIN: (_state: LoginState, record: LocalUserInfo) => setLocalUserInfo(record),
  CHANGE_AFTER_ROUTER_PATH: (state: LoginState, path: string) => void (state.afterRouterPath = path),
  SET_ORGANIZATION_LIST: (state: LoginState, list: OrganizationOption[]) =>
    void (state.organizationList = list),
  SET_ORGANIZATION_PICK_LIST: (state: LoginState, list: OrganizationOption[]) =>
    void (state.organizationPickList = list),
}
