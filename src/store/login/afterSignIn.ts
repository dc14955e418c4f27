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
    /** Fired after a sign-in, when the member's settings are loaded. */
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
  /** Whether a scanned code has led to the sign-in. */
  fromQrScan: boolean
  rootOrganizationId?: string
}

/** The page that the member wanted before the sign-in; an empty text means the home page. */
export function wantedAddress({ loginPath, afterRouterPath, query, fromQrScan, rootOrganizationId }: Wishes) {
  if (loginPath) return pagePath(loginPath)
  // A scanned page belongs to one company, and must not open for members of another.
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
  // `handedOver` returns nothing if another member has signed in.
  const isHanded = Object.keys(handedOver()).length > 0
  const open = () => rootVm.$router.push(page)
  // So that going back leads to the home page, not to the sign-in.
  await rootVm.$router.replace('/home')
  // The page already has its data, so its item need not be looked up.
  if (isHanded) openFromHome(open)
  else filterRouterPath({ type: 'url', url: address }, open)
}

/** The last step of every sign-in: loads the member's settings and opens the next page. */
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
