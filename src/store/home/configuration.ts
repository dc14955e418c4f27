/*
 * Opens a home page: chooses the organization, loads the page's configuration and then its skin,
 * bottom tabs and organization switch. `getHomeOrganizeId` leads to `getHomeId`, which commits the
 * page's ids and starts the other loads without waiting for them. Responses may arrive after
 * another page was opened, so `turns` guards the configuration, while `isLeft` guards skin and
 * tabs by the selected id in the state.
 */
import { homeAPI, type BottomNavItem, type HomeConfig } from '@/api/home'
import { vhallSupplier } from '@/api/live'
import type { SettingData } from '@/api/records'
import { keepCopy } from '@/commons/device/keepCopy'
import { isOutsideAddress } from '@/commons/addresses/webAddress'
import { tellHost } from '@/commons/bridge'
import { recordFrom } from '@/commons/device/fromJson'
import { request } from '@/commons/http/client'
import { rootVm } from '@/commons/rootView'
import { dynamicCss, initSkin, type Skin } from '@/commons/settings/skins'
import { newestOnly } from '@/commons/utils/calls'
import type { Context } from '../types'
import { homeQueries } from './homeQueries'
import type { HomeState } from './state'

type HomeContext = Context<HomeState>

const clientType = 2

/** Loads the home page of the chosen organisation, or else of the member's company. */
async function getHomeOrganizeId(
  { commit, dispatch, rootState }: HomeContext,
  { datas }: { datas: SettingData },
) {
  const chosen = rootState.sys.organizationSelect?.id ?? datas.currentUser?.rootOrganization.id
  // Without an organization nothing is requested or changed.
  if (!chosen) return
  commit('HOME_SET_SELECT_COMPONY', chosen)
  await dispatch('getHomeId', { id: chosen })
}

interface HomeId {
  id: string
  /** Whether it is the home page of a sub-site. */
  businessType?: boolean
}

async function readOrganizationSwitch({ commit }: HomeContext, { id, organizationId }: HomeConfig) {
  const { body } = await request(homeAPI.orgNavConfig, { params: homeQueries.organizationSwitch(id) })
  commit('HOME_SET_ORG_NAV_CONFIG', body)
  // The switch's configuration is stored in any case; its entries are only requested if it is
  // shown.
  if (body.switchShow !== 1) return
  const entries = await request(homeAPI.homeNavList, {
    params: { homeConfigId: id, organizationId },
  })
  commit('HOME_SET_TOP_NAVS', entries.body || {})
}

/** If several home pages are opened quickly, only the last one sets skin and tabs. */
const turns = newestOnly()
/**
 * An empty id means that no page is selected yet, so nothing counts as left. With 'a' selected, a
 * response for 'b' is dropped.
 */
const isLeft = ({ homeSelectConfigId }: HomeState, homeConfigId: string) =>
  homeSelectConfigId !== '' && homeSelectConfigId !== homeConfigId

/** Loads a home page's configuration, its skin and bottom tabs, and the switch between organisations. */
async function getHomeId(context: HomeContext, { id, businessType }: HomeId): Promise<HomeConfig> {
  const { commit, dispatch, rootState } = context
  const isNewest = turns.begin()
  try {
    const params = homeQueries.configuration(id)
    const { body: home } = await request(homeAPI.homeIdUrl, { params })
    // A late response goes back to its caller but commits nothing.
    if (!isNewest()) return home
    keepCopy('orgImg', home.logoPath ?? '')
    commit('HOME_SET_LOGO', home.logoPath)
    commit('HOME_HOME_CONFIG', home.id)
    commit('HOME_HOME_NEW_ID', home.organizationId)
    // These start before the selected id is committed below. That works because they check
    // `isLeft` only after their own requests, when the id is already set.
    const onSide = [
      dispatch('getSkinPeeler', { homeConfigId: home.id }),
      dispatch('setBottomNav', { homeConfigId: home.id, businessBool: businessType }),
    ]
    commit('HOME_SET_SELECT_COMPONY', home.organizationId)
    commit('HOME_SET_SELECT_HOME_ID', home.id)
    commit('HOME_SET_SELECT_HOME_NAME', home.name)
    if (rootState.login.isLogin) onSide.push(readOrganizationSwitch(context, home))
    // Each load gets its own handler, so a failing skin neither rejects this action nor stops the
    // tabs.
    for (const step of onSide) step.catch(error => console.log('home configuration:', error))
    return home
  } catch (failure) {
    // The failure of an older request must not mark the newer page as failed.
    if (isNewest()) {
      commit('HOME_LOAD_END', false)
      if ((failure as { status?: number }).status !== 401) commit('HOME_LOAD_STATUE', 'loadError')
    }
    throw failure
  }
}

/** The client's route for a configured tab. The first matching rule is used. */
function rewriteTab(
  item: BottomNavItem,
  homeConfigId: string,
  isBranch: boolean,
  organizationId: string,
): BottomNavItem {
  if (item.url === '/home' && isBranch) return { ...item, url: '/business-home' }
  if (item.url === '/home/new')
    return isBranch
      ? { ...item, businessId: homeConfigId, bool: true }
      : { ...item, businessId: organizationId }
  if (item.url === '/match/index') return { ...item, url: '/home/match/index' }
  // Must precede the general rule for outside addresses, which would turn this tab into a jump and
  // lose `address`.
  if (item.name === '发现') {
    const address = isOutsideAddress(item.url) ? item.url : undefined
    return { ...item, url: '/home/discovery', address }
  }
  if (isOutsideAddress(item.url)) {
    // Encoding keeps the address within one path segment: 'a/b?c' becomes 'a%2Fb%3Fc'.
    return { ...item, url: `/home/jumpOut/${encodeURIComponent(item.url)}` }
  }
  return item
}

async function setBottomNav(
  { commit, state }: HomeContext,
  { homeConfigId, businessBool = false }: { homeConfigId: string; businessBool?: boolean },
): Promise<{ content: string }> {
  const { body } = await request(homeAPI.homeBottomSetUrl, { params: homeQueries.tabs(homeConfigId) })
  if (isLeft(state, homeConfigId)) return body
  // `content` is JSON text with an array whose first entry holds the tabs. If it cannot be parsed,
  // the action rejects and the previous tabs stay.
  const [{ bottom }] = JSON.parse(body.content) as [{ bottom: BottomNavItem[] }]
  const tabs = bottom.map(item => rewriteTab(item, homeConfigId, businessBool, state.homeNewId))
  tabs.sort((one, other) => one.sort - other.sort)
  commit('HOME_SET_BOTTOM_NAV', tabs)
  return body
}

/** Loads and applies the skin of a home page, or else the company's built-in one. */
async function getSkinPeeler(
  { commit, state }: HomeContext,
  { homeConfigId }: { homeConfigId: string },
): Promise<void> {
  const id = rootVm.global.currentUser?.rootOrganization.id ?? state.homeUserFirstDatas.organization?.id
  const company = await request(homeAPI.cloudInfo, { params: { id } })
  // Depends on the company and not on the home page, so it is committed before the check whether
  // the page was left.
  commit('SET_LIVE_SWITCH', Number(company.body.liveSupply) !== vhallSupplier)
  const { body } = await request(homeAPI.skinPeelerUrl, {
    params: { homeConfigId, clientType },
  })
  if (isLeft(state, homeConfigId)) return
  // The page's own styles win. If they are missing or empty, the company's skin number decides, or
  // 1 without a number.
  const text = body?.styles || initSkin(company.body.skin ?? 1)
  if (!text) return
  const skin = recordFrom<Partial<Skin>>(text, {})
  commit('HOME_SET_SKIN', skin)
  keepCopy('skinPeeler', text)
  dynamicCss(skin)
  tellHost('transColor', skin)
}

export const configurationActions = { getHomeOrganizeId, getHomeId, setBottomNav, getSkinPeeler }
