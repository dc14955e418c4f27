import type { ServiceReply } from '@/api/lowcode'
import type { AxiosRequestConfig, Method } from 'axios'
import { pageProfile, type Profile } from '../profile'
import type { InterfaceInfo, ParamRow, ParamsConfig } from '../records/params'
import type { PageValue, VarMap } from '../records/references'
import { buildParams, type MappingContext, type Pagination } from '../values/mapping'
import { isEmpty } from '../values/paths'
import { baseOf } from './pageAddress'
import { getAxios } from './requestClient'

export interface InterfaceCall {
  apiInfo: InterfaceInfo
  paramsConfig?: ParamsConfig
  VarMap?: VarMap
  SaaSData?: Record<string, any>
  partVariable?: Record<string, any>
  eventVariable?: unknown
  systemList?: readonly PageValue[]
  resBody?: unknown
  compConfigData?: unknown
  pagination?: Pagination
  /** The id of the page that sends the request. */
  outerPageId?: string
  profile?: Profile
}

export interface CallOptions extends Pick<
  AxiosRequestConfig,
  'noPopupMessage' | 'responseType' | 'returnAllResponse'
> {
  /** `replaceData` replaces the body that the mapping builds; `assignData` is merged into it. */
  replaceData?: object
  assignData?: object
}

/** Interfaces outside the platform: `reqUri` is the full path, without a service prefix. */
const isOutside = ({ type }: InterfaceInfo) => type === 1 || type === 2

function servicePrefix({ clientType, version }: InterfaceInfo) {
  // Split by "&" only: the first parameter after "?" is not checked.
  const isPortal = location.href.split('&').includes('useType=portal')
  if (isPortal) return clientType === 11 ? 'saas-stu/web/latest' : 'saas-stu/app/1'
  return version ? `saas-stu/app/${version}` : 'saas'
}

function urlOf(apiInfo: InterfaceInfo, pathValues: Record<string, unknown>) {
  const path = apiInfo.reqUri.replace(/^\/*/, '/')
  const url = isOutside(apiInfo) ? path : `/${servicePrefix(apiInfo)}${path}`
  return Object.entries(pathValues).reduce(
    (address, [code, value]) => address.replace(`{${code}}`, () => encodeURIComponent(String(value ?? ''))),
    url,
  )
}

const isBlank = (value: unknown) =>
  isEmpty(value) || (typeof value === 'object' && !Array.isArray(value) && !Object.keys(value!).length)

const withoutBlanks = (record: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => !isBlank(value)))

/** JSON would drop `undefined`, but the server expects `null`. */
function withNulls(value: unknown): unknown {
  if (value === undefined) return null
  if (Array.isArray(value)) return value.map(withNulls)
  if (value === null || typeof value !== 'object' || Object.getPrototypeOf(value) !== Object.prototype)
    return value
  return Object.fromEntries(Object.entries(value).map(([key, inner]) => [key, withNulls(inner)]))
}

/** Builds the request from the interface's description and the parameter mapping. */
export function requestOf({
  apiInfo,
  paramsConfig = {},
  SaaSData = {},
  pagination = {},
  partVariable = {},
  outerPageId: _,
  profile = pageProfile,
  ...sources
}: InterfaceCall) {
  const isPaged = pagination.current !== undefined
  const context: MappingContext = {
    ...sources,
    profile,
    saasData: SaaSData,
    partVariable: isPaged ? { ...partVariable, tablePagination: pagination } : partVariable,
    pagination,
  }
  const built = (rows?: ParamRow[]) => buildParams(rows, context)
  const paged = (values: Record<string, unknown>) => (isPaged ? withoutBlanks(values) : values)

  const headers = built(paramsConfig.header) as Record<string, string>
  if (apiInfo.reqBodyType === 'form') headers['content-type'] = 'application/x-www-form-urlencoded'
  const body = built(paramsConfig.body)
  return {
    url: urlOf(apiInfo, built(paramsConfig.params)),
    method: (apiInfo.reqMethod || 'get') as Method,
    headers,
    data: isPaged ? withoutBlanks(body) : profile.sendsNulls ? (withNulls(body) as object) : body,
    params: paged(built(paramsConfig.query)),
  }
}

/** Sends the request and returns the body of the response. */
export function callInterface<T = ServiceReply>(
  call: InterfaceCall,
  { replaceData, assignData, ...options }: CallOptions = {},
): Promise<T> {
  const { apiInfo, profile = pageProfile, outerPageId } = call
  const { data, ...request } = requestOf(call)
  return getAxios(profile).request({
    ...request,
    data: { ...(replaceData ?? data), ...assignData },
    baseURL: isOutside(apiInfo) ? '' : baseOf(profile),
    outerPageId,
    ...options,
  }) as Promise<T>
}

/** Whether the response reports a failure. Interfaces outside the platform have no result code. */
export function hasFailed({ type }: InterfaceInfo, reply: ServiceReply | undefined) {
  if (type === 1 || type === 2) return false
  if (type === 4 && reply?.code === undefined) return false
  return Number(reply?.code) !== 0
}

/** Wraps a response of type 2 under the name from its schema, because references in mappings begin with it. */
export function namedReply({ type, resBody }: InterfaceInfo, reply: unknown): unknown {
  if (type !== 2) return reply
  const rows = (typeof resBody === 'string' ? JSON.parse(resBody) : resBody) as ParamRow[] | undefined
  return { [String(rows?.[0]?.code)]: reply }
}
