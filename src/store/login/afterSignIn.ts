import type { CurrentUser, SettingData } from '@/api/records'
import { fromJson } from '@/commons/device/fromJson'
import { keepCopy, readInTab } from '@/commons/device/keepCopy'
import { handedOver, pageWithHandOver } from '@/commons/items/handOver'
import { filterRouterPath, openFromHome, pagePath } from '@/commons/items/itemAddress'
import { rootVm } from '@/commons/rootView'
import type { Context } from '../types'
import type { LoginData } from './commitSignIn'
import { keepMemberRecord } from './memberSettings'
import type { LoginState } from './state'

declare module '@/commons/rootView' {
  interface AppEvents {
    /** A member has just signed in and their settings are loaded. */
    signedIn: CurrentUser | undefined
    signedOut: void
  }
}

type LoginContext = Context<LoginState>
type GoBackRecord = { params: { id: string }; entered: boolean; page: number }

interface Wishes {
  loginPath?: string
  afterRouterPath: string
  /** The query of the sign-in page. */
  query: { redirect?: unknown; organization?: unknown }
  /** A scanned code led to the sign-in. */
  fromQrScan: boolean
  rootOrganizationId?: string
}

/** The address that the member wanted before the sign-in; nothing leads home. */
export function wantedAddress({ loginPath, afterRouterPath, query, fromQrScan, rootOrganizationId }: Wishes) {
  if (loginPath) return pagePath(loginPath)
  // What was scanned belongs to one company, and its pages open for no other's members.
  if (fromQrScan) return query.organization === rootOrganizationId ? afterRouterPath : ''
  return afterRouterPath || String(query.redirect ?? '')
}

async function openNextPage(
  { commit, dispatch, state }: LoginContext,
  { loginPath }: Partial<LoginData>,
  member?: CurrentUser,
) {
  const goBack = fromJson<GoBackRecord | undefined>(readInTab('goBackPageLogger'), undefined)
  if (goBack?.entered === false) return dispatch('goBackPageLogger', goBack)
  const address = wantedAddress({
    loginPath,
    afterRouterPath: state.afterRouterPath,
    query: rootVm.$router.currentRoute.value.query,
    fromQrScan: location.href.includes('fromQrScan'),
    rootOrganizationId: member?.rootOrganization.id,
  })
  commit('CHANGE_AFTER_ROUTER_PATH', '')
  if (!address || address === '/home') return rootVm.$router.replace('/home')
  const page = pageWithHandOver(address)
  // Another member was handed nothing.
  const isHanded = Object.keys(handedOver()).length > 0
  const open = () => rootVm.$router.push(page)
  // The way back from the page must not end at the sign-in.
  await rootVm.$router.replace('/home')
  // With what it was handed a page knows more than its item's opening would find out.
  if (isHanded) openFromHome(open)
  else filterRouterPath({ type: 'url', url: address }, open)
}

/** The end of every sign-in: loads the member's settings and opens the next page. */
export async function getSettingAction(
  context: LoginContext,
  form: Partial<LoginData>,
): Promise<SettingData> {
  keepCopy('login-type', form.login_method ?? '')
  const record = await context.dispatch('getSettingApi')
  const member = record.currentUser
  await keepMemberRecord(record)
  if (member) document.title = member.rootOrganization.name
  await openNextPage(context, form, member)
  if (member?.initSetting === 1) void context.dispatch('getPswUpdateWindow')
  rootVm.$emit('signedIn', member)
  return record
}
