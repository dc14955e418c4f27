import type { AxiosRequestConfig } from 'axios'
import { bindingAPI, componentAPI, dictionaryAPI } from '@/api/designing'
import { runtimeAPI } from '@/api/runtime'
import type { Path } from '@/api/service'
import type { StoredComponent } from '@/api/lowcode'
import { serviceAddress } from '@/commons/addresses/addresses'
import { pathWith } from '@/commons/http/pathWith'
import { toCamelCase } from '../values/textUtils'
import { addressParam, basePath, getRequestFrom } from './pageAddress'
import { readFrom, readOwnSide, writeTo } from './typedCalls'

const formType = { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' }

interface ByIds {
  query: object
  cancelToken?: AxiosRequestConfig['cancelToken']
}

/**
 * Organisations and members for pickers. Without `isAuth`, the list also has those that the member has no rights for.
 */
export const orgApi = {
  getRequestFrom,
  getOrganizationTree: (params: object, isAuth = true, outerPageId?: string) =>
    readOwnSide(isAuth ? runtimeAPI.grantedOrganizations : runtimeAPI.companyOrganizations, params, {
      outerPageId,
    }),
  /** The direct children of an organisation. */
  findChildren: (params: object, outerPageId?: string) =>
    readOwnSide(runtimeAPI.childOrganizations, params, { outerPageId }),
  getMembers: (params: object, isAuth = true, outerPageId?: string) =>
    readOwnSide(isAuth ? runtimeAPI.members : runtimeAPI.pickedMembers, params, { outerPageId }),
  getMemberCount: (params: object, isAuth = true, outerPageId?: string) =>
    readOwnSide(isAuth ? runtimeAPI.memberCount : runtimeAPI.pickedMemberCount, params, { outerPageId }),
  getMaxGrantOrganization: (params: object, outerPageId?: string) =>
    readOwnSide(runtimeAPI.widestOrganization, params, { useCache: true, outerPageId }),
  findMembersByIds: ({ query, cancelToken }: ByIds, outerPageId?: string) =>
    readOwnSide(runtimeAPI.membersByIds, query, {
      headers: formType,
      useCache: true,
      cancelToken,
      outerPageId,
    }),
  findOrganizationsByIds: ({ query, cancelToken }: ByIds, outerPageId?: string) =>
    readOwnSide(runtimeAPI.organizationsByIds, query, {
      headers: formType,
      useCache: true,
      cancelToken,
      outerPageId,
    }),
  fetchMemberSettings: (params: object, outerPageId?: string) =>
    readOwnSide<object>(['/system/setting/config', '/system/setting/config'], params, {
      useCache: true,
      outerPageId,
    }),
}

export const dictApi = {
  createDictCode: () => readFrom('/paas-mgr/dict/create/code'),
  getDictPage: (params: object) => readFrom(dictionaryAPI.optionLists, params),
  getDictsByApp: ({ appId }: { appId: string }) => readFrom(`/paas-mgr/dict/appType/${appId}`),
  getDict: ({ id }: { id: string }) => readFrom(pathWith(dictionaryAPI.optionList, { id })),
}

export const i18nApi = {
  /** The translations of a text by language. Empty if there are none. */
  async translateText({ zhCn }: { zhCn: string }): Promise<Record<string, string>> {
    const { data } = await writeTo(dictionaryAPI.translate, [zhCn])
    const texts = data?.[zhCn] ?? []
    return Object.fromEntries(texts.map(({ code, content }) => [toCamelCase(code), content]))
  },
  saveDictEntry: ({ appId, tag, params }: { appId: string; tag: string; params: object }) =>
    writeTo(pathWith(dictionaryAPI.newText, { appId, tag }), params),
  getDictEntryPage: (params: object) => readFrom(dictionaryAPI.texts, params),
  getI18nFilesByTags: (params: object) => readFrom('/paas-mgr/page-i18n/i18n-file/list-by-tags', params),
}

export const portalApi = {
  getPortalPages: (params: object) => readFrom(bindingAPI.portals, params),
  getPagePortalPages: (params: object) => readFrom(bindingAPI.portalPages, params),
}

export const pageObjectApi = {
  getPageInfoPage: (params: object) => readFrom(bindingAPI.pages, params),
  getDataObjectPage: (params: object) => readFrom(bindingAPI.objects, params),
}

/** What designers can bind actions and components to. */
export const appApi = {
  getInterfaceDetail: (id: string) => readFrom(bindingAPI.interface, { id }),
  getInterfacePage: (params: object) => readFrom(bindingAPI.interfaces, params),
  getInterfaceCategories: (params: object) => readFrom(bindingAPI.interfaceCategories, params),
  getObjectInterfaces: (_appId: string | undefined, objectId: string) =>
    readFrom(bindingAPI.interfacesOfObject, { objectId }),
  getAppPage: (params: object) => readFrom(bindingAPI.applications, params),
  getAppList: (params: object) => readFrom('/paas-mgr/app/list', params),
  getPageCategories: (params: object) => readFrom(bindingAPI.pageCategories, params),
  fetchDomainPage: (params: object) => readFrom(bindingAPI.workflowDomains, params),
  fetchWorkflowPage: (params: object) => readFrom(bindingAPI.workflows, params),
  getWorkflowPageParams: (id: string) => readFrom(pathWith(bindingAPI.workflowForm, { id })),
  getSchemePage: (params: object) => readFrom(bindingAPI.schemes, params),
}

/** Personal pages use the members' side of the component service. */
const library = <Read>(path: Path<Read>, personalPath: string, params: object) =>
  readFrom(addressParam('useType') === 'personal' ? (personalPath as Path<Read>) : path, params)

export const getPageComps = (
  label: string | { client?: number; appId?: string },
  client?: number,
  appId?: string,
  domainId?: string,
) =>
  library(componentAPI.list, '/saas/page-comp/page', {
    current: 1,
    size: 10_000,
    domainId,
    ...(typeof label === 'string' ? { label, client, appId } : { label: '', ...label }),
  })
export const getPlatformComps = (label: string, client: number) =>
  library(componentAPI.ofPlatform, '/saas/comp-category/page', {
    current: 1,
    size: 10_000,
    label,
    client,
  })
export const getCompCategories = ({ client }: { client: number }) =>
  library(componentAPI.categories, '/saas/comp-category/page', { current: 1, size: 1000, client })
export const getPlatformCompCategories = ({ client }: { client: number }) =>
  library(componentAPI.platformCategories, '/saas/comp-category/page', {
    current: 1,
    size: 10_000,
    client,
  })

/** A published component as stored. If it is missing, its place on the page stays empty. */
export async function getPageComp(id: string): Promise<StoredComponent | undefined> {
  const options = {
    baseURL: serviceAddress(basePath()),
    isCache: true,
    noPopupMessage: true,
    keepsNull: true,
  }
  try {
    const { data } = await readFrom(pathWith(componentAPI.one, { id }), undefined, options)
    return data
  } catch (error) {
    console.log('component:', error)
    return undefined
  }
}
