import type { ServiceReply } from '@/api/lowcode'
import { basePath, addressParam, getRequestFrom } from './pageAddress'
import { getAxios } from './requestClient'
import { serviceAddress } from '@/commons/addresses/addresses'
import type { AxiosRequestConfig } from 'axios'
import { toCamelCase } from '../values/textUtils'
import type { ComponentNode } from '../records/nodes'
import type { OrganizationRecord, PersonRecord } from '../records/directory'

/** The attributes of a stored component are JSON text. */
type PublishedNode = Omit<ComponentNode, 'compAttr'> & { compAttr: string | ComponentNode['compAttr'] }

const gateway = () => serviceAddress('gwapi/v1')
const get = <T = ServiceReply>(url: string, params?: object, options: AxiosRequestConfig = {}): Promise<T> =>
  getAxios().get(url, { baseURL: gateway(), params, ...options }) as Promise<T>

/** Members see the company's side of a service, those who make pages the platform's. */
const bySide = (saas: string, integrate: string) => (getRequestFrom() === 'saas' ? saas : integrate)
const ofOrganization = <T>(
  [saas, integrate]: readonly [string, string],
  params: object,
  options: AxiosRequestConfig = {},
) => get<T>(bySide(saas, integrate), params, { baseURL: serviceAddress(basePath()), ...options })

const formType = { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' }

interface ByIds {
  query: object
  cancelToken?: AxiosRequestConfig['cancelToken']
}

/** Organisations and members, as pickers show them. Without `isAuth` those beyond the member's own rights too. */
export const orgApi = {
  getRequestFrom,
  getOrganizationTree: (params: object, isAuth = true, outerPageId?: string) =>
    ofOrganization<OrganizationRecord[]>(
      isAuth
        ? ['/system/organization/granted-organization', '/system/integrate/organization/granted-organization']
        : ['/system/organization/company-orgs', '/system/organization/company-orgs'],
      params,
      { outerPageId },
    ),
  /** What lies below one of them. */
  findChildren: (params: object, outerPageId?: string) =>
    ofOrganization<OrganizationRecord[]>(
      ['/system/organization/find-children', '/system/integrate/organization/find-children'],
      params,
      { outerPageId },
    ),
  getMembers: (params: object, isAuth = true, outerPageId?: string) =>
    ofOrganization<PersonRecord[]>(
      isAuth
        ? ['/human/member/members', '/human/integrate/member/members']
        : ['/human/member/members-picker-for-train', '/human/member/members-picker-for-train'],
      params,
      { outerPageId },
    ),
  getMemberCount: (params: object, isAuth = true, outerPageId?: string) =>
    ofOrganization<number | string>(
      isAuth
        ? ['/human/member/members-count', '/human/integrate/member/members-count']
        : ['/human/member/members-count-picker-for-train', '/human/member/members-count-picker-for-train'],
      params,
      { outerPageId },
    ),
  getMaxGrantOrganization: (params: object, outerPageId?: string) =>
    ofOrganization<object>(
      [
        '/system/organization/max-grant-organization',
        '/system/integrate/organization/max-grant-organization',
      ],
      params,
      { useCache: true, outerPageId },
    ),
  findMembersByIds: ({ query, cancelToken }: ByIds, outerPageId?: string) =>
    ofOrganization<PersonRecord[]>(
      ['/human/paas/member/find-by-ids', '/human/integrate/paas/member/find-by-ids'],
      query,
      { headers: formType, useCache: true, cancelToken, outerPageId },
    ),
  findOrganizationsByIds: ({ query, cancelToken }: ByIds, outerPageId?: string) =>
    ofOrganization<OrganizationRecord[]>(
      ['/system/paas/organization/find-by-ids', '/system/integrate/paas/organization/find-by-ids'],
      query,
      { headers: formType, useCache: true, cancelToken, outerPageId },
    ),
  fetchMemberSettings: (params: object, outerPageId?: string) =>
    ofOrganization<object>(['/system/setting/config', '/system/setting/config'], params, {
      useCache: true,
      outerPageId,
    }),
}

/** The dictionaries of an application. */
export const dictApi = {
  createDictCode: () => get('/paas-mgr/dict/create/code'),
  getDictPage: (params: object) => get('/paas-mgr/dict/page', params),
  getDictsByApp: ({ appId }: { appId: string }) => get(`/paas-mgr/dict/appType/${appId}`),
  getDict: ({ id }: { id: string }) => get(`/paas-mgr/dict/${id}`),
}

/** The texts that pages are written with. */
export const i18nApi = {
  /** A text in every language, by the language. Nothing where there is no translation. */
  async translateText({ zhCn }: { zhCn: string }): Promise<Record<string, string>> {
    try {
      const path = '/paas-mgr/page-i18n/dict/translate'
      const { data }: ServiceReply = await getAxios().post(path, [zhCn], { baseURL: gateway() })
      const texts: { code: string; content: string }[] = data?.[zhCn] ?? []
      return Object.fromEntries(texts.map(({ code, content }) => [toCamelCase(code), content]))
    } catch (error) {
      console.log('translation:', error)
      return {}
    }
  },
  saveDictEntry: ({
    appId,
    tag,
    params,
  }: {
    appId: string
    tag: string
    params: object
  }): Promise<ServiceReply> =>
    getAxios().post(`/paas-mgr/page-i18n/dict/${appId}/${tag}`, params, { baseURL: gateway() }),
  getDictEntryPage: (params: object) => get('/paas-mgr/page-i18n/dict/page', params),
  getI18nFilesByTags: (params: object) => get('/paas-mgr/page-i18n/i18n-file/list-by-tags', params),
}

export const portalApi = {
  getPortalPages: (params: object) => get('/paas-mgr/portal/page', params),
  getPagePortalPages: (params: object) => get('/paas-mgr/page-portal/page', params),
}

export const pageObjectApi = {
  getPageInfoPage: (params: object) => get('/paas-mgr/page-info/page', params),
  getDataObjectPage: (params: object) => get('/paas-mgr/data-object/page', params),
}

/** What actions and components are bound to. */
export const appApi = {
  getInterfaceDetail: (id: string) => get('/paas-mgr/api/detail', { id }),
  getInterfacePage: (params: object) => get('/paas-mgr/api/page', params),
  getInterfaceCategories: (params: object) => get('/paas-mgr/api-category/list', params),
  getObjectInterfaces: (_appId: string | undefined, objectId: string) =>
    get('/paas-mgr/api/page/by-objectid', { objectId }),
  getAppPage: (params: object) => get('/paas-mgr/app/page', params),
  getAppList: (params: object) => get('/paas-mgr/app/list', params),
  getPageCategories: (params: object) => get('/paas-mgr/page-category/page', params),
  fetchDomainPage: (params: object) => get('/paas-mgr/workflow/domain/page', params),
  fetchWorkflowPage: (params: object) => get('/paas-mgr/workflow/procdef/page', params),
  getWorkflowPageParams: (id: string) => get(`/paas-mgr/workflow/procdef/pageParams/${id}`),
  getSchemePage: (params: object) => get('/paas-mgr/scheme/page', params),
}

/** Personal pages take their components from the member's side. */
const library = (path: string, personalPath: string, params: object) =>
  get(addressParam('useType') === 'personal' ? personalPath : path, params)

export const getPageComps = (
  label: string | { client?: number; appId?: string },
  client?: number,
  appId?: string,
  domainId?: string,
) =>
  library('/paas-mgr/page-comp/page', '/saas/page-comp/page', {
    current: 1,
    size: 10_000,
    domainId,
    ...(typeof label === 'string' ? { label, client, appId } : { label: '', ...label }),
  })
export const getPlatformComps = (label: string, client: number) =>
  library('/paas-mgr/platform-comp/page', '/saas/comp-category/page', {
    current: 1,
    size: 10_000,
    label,
    client,
  })
export const getCompCategories = ({ client }: { client: number }) =>
  library('/paas-mgr/comp-category/page', '/saas/comp-category/page', { current: 1, size: 1000, client })
export const getPlatformCompCategories = ({ client }: { client: number }) =>
  library('/paas-mgr/platform-comp-category/page', '/saas/comp-category/page', {
    current: 1,
    size: 10_000,
    client,
  })

/** A published component. Without one its place stays empty. */
export async function getPageComp(id: string): Promise<ComponentNode | undefined> {
  const options = { isCache: true, noPopupMessage: true }
  try {
    const { data }: ServiceReply<PublishedNode> = await getAxios().get(`/paas-mgr/page-comp/${id}`, options)
    if (!data) return undefined
    const { compAttr } = data
    return { ...data, compAttr: typeof compAttr === 'string' ? JSON.parse(compAttr) : compAttr }
  } catch (error) {
    console.log('component:', error)
    return undefined
  }
}
