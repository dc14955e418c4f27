/*
 * Gives a page its system variables, such as the signed-in member, the platform code and the menu.
 * systemVariablesFor lists the entries, and getSystemVariables returns them with values found by
 * id. The member is passed in as an argument, so the values can be worked out before the full
 * record has loaded, and again afterwards.
 */
import { lowcodeAPI, type PageUser } from '@/api/lowcode'
import type { CurrentUser } from '@/api/records'
import { fromJson } from '@/commons/device/fromJson'
import { pageStorage } from '@/commons/device/pageStorage'
import { keepInTab, readCopy, readInTab } from '@/commons/device/keepCopy'
import { request } from '@/commons/http/client'
import { shownPreview } from '@/commons/member/previewSignIn'
import { rootVm } from '@/commons/rootView'
import { settings } from '@/commons/settings/settings'
import { pageProfile } from '../profile'
import { isOfWorkflow, type AppRecord } from '../records/pages'
import type { PageValue } from '../records/references'
import { getMenuId, isInConsole } from '../service/pageAddress'
import { pageContext } from '../service/tokens'
import { freshPageState } from './pageModule'

/** Loads the signed-in member. Cached in sessionStorage. */
export async function getCurrentUserDetail(): Promise<PageUser | undefined> {
  if (isInConsole()) return undefined
  // While a preview is shown, the copy in the tab is neither read nor written. Otherwise the two
  // members could be mixed up.
  const isOwn = !shownPreview()
  const kept = fromJson<PageUser | undefined>(readInTab(pageStorage.user), undefined)
  if (kept && isOwn) return kept
  try {
    const { body } = await request(lowcodeAPI.currentUser)
    if (isOwn) keepInTab(pageStorage.user, JSON.stringify(body))
    return body
  } catch (error) {
    // The page can be shown without it.
    console.log('page user:', error)
    // A failure isn't kept, so the next call sends the request again.
    return undefined
  }
}

/**
 * What the client knows about the member. It is used until the full record is loaded, so that no form is saved
 * without a name.
 */
export function knownUser(): PageUser | undefined {
  const { currentUser } = rootVm.global as { currentUser?: CurrentUser }
  return currentUser && { ...currentUser, compOrganization: currentUser.companyOrganization }
}

/**
 * The first match wins. A messenger on a phone usually names the phone's system as well, so the
 * order decides the code. The first three entries must stay the messengers, because getPlatform
 * splits the list there.
 */
const platforms: [RegExp, string][] = [
  [/micromessenger/, '2-1'],
  [/dingtalk/, '2-2'],
  [/wxwork/, '2-3'],
  [/.android/, '0-1'],
  [/iphone|ipad|ipod|ios/, '0-2'],
]

/** The platform code: messenger, phone or desktop browser. */
export function getPlatform(phonesFirst = false): string {
  const agent = navigator.userAgent.toLowerCase()
  // An agent with both "micromessenger" and " android" gives 2-1 in the normal order, but 0-1 with
  // phonesFirst.
  const order = phonesFirst ? [...platforms.slice(3), ...platforms.slice(0, 3)] : platforms
  return order.find(([pattern]) => pattern.test(agent))?.[1] ?? '1-1'
}

/** Fills the system variables of a page. */
export function getSystemVariables(
  list: readonly PageValue[],
  query: Record<string, string>,
  user?: PageUser,
  { phonesFirst, unknownVariables } = pageProfile,
): PageValue[] {
  // The keys are the ids of the variables. Without a user, the member's keys are left out
  // altogether, so those entries keep the value they came with.
  const values: Record<string, unknown> = {
    processStatus: query.viewStatus,
    domain: location.origin,
    menuId: getMenuId(),
    token: pageContext().token,
    saasDomain: readCopy('comp-host'),
    platform: getPlatform(phonesFirst),
    redirectUri: settings().global.oauthUrl.split('/oauth')[0],
    loginStatus: Boolean(user),
    ...(user && {
      fullName: user.fullName,
      id: user.id,
      companyOrganizationName: user.compOrganization?.name,
      companyOrganizationId: user.compOrganization?.id,
      organizationName: user.organization?.name,
      organizationId: user.organization?.id,
      job: user.majoyPosition?.name,
      jobId: user.majorPositionId,
      account: user.name,
    }),
  }
  const known = list.filter(({ id }) => !unknownVariables.includes(id))
  // A key that is present replaces the value even if it is undefined, as processStatus is without
  // viewStatus in the query. Entries are copied, so the list passed in stays unchanged.
  return known.map(entry => (entry.id in values ? { ...entry, value: values[entry.id] } : entry))
}

const processStatus: PageValue = {
  id: 'processStatus',
  name: '流程场景',
  dataType: 'RADIO',
  attrVals: {
    options: [
      { code: '0', label: '办理' },
      { code: '1', label: '查阅' },
    ],
  },
}

/** The system variables of a page. Workflow pages also have `processStatus`. */
export const systemVariablesFor = (app: AppRecord): PageValue[] => [
  ...freshPageState().systemList,
  ...(isOfWorkflow(app) ? [processStatus] : []),
]
