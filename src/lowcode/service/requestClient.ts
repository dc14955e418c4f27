import axios, {
  AxiosError,
  type AxiosAdapter,
  type AxiosInstance,
  type InternalAxiosRequestConfig,
} from 'axios'
import { mayReceiveToken, serviceAddress } from '@/commons/addresses/addresses'
import { climbs } from '@/commons/addresses/pathParts'
import { toForm, tokenHeader } from '@/commons/http/client'
import { parseReply } from '@/commons/http/parseJson'
import { unwanted } from '@/commons/http/response'
import { forSameMember, inOwnName } from '@/commons/member/sameMember'
import { ownSignIn } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { pageProfile, type Profile } from '../profile'
import { lkhPaaS } from '../window'
import { handlerOf, statusHandlers } from './statusHandlers'
import { pageContext } from './tokens'
import { notify } from './words'

declare module 'axios' {
  /** Options of our own, besides those of axios. */
  interface AxiosRequestConfig {
    requestFrom?: 'saas'
    isPaaS?: boolean
    useSetHeaderToken?: boolean
    /** The id of the page that sends the request. */
    outerPageId?: string
    /** Returns the whole response, not only the body. */
    returnAllResponse?: boolean
    noPopupMessage?: boolean
    /** Caches the response until the member signs out. */
    isCache?: boolean
    useCache?: boolean
  }
}

const isPlatformUrl = (url: string) => /paas-mgr\/|paas-sdk\/|integrate\//.test(url)

function addToken(config: InternalAxiosRequestConfig) {
  if (config.useSetHeaderToken) return
  const url = config.url ?? ''
  const address = axios.getUri({ url, baseURL: config.baseURL })
  if (!mayReceiveToken(address)) return
  const { token, platformToken } = pageContext()
  const isPlatform = isPlatformUrl(url) || config.isPaaS
  if (isPlatform && platformToken) config.headers.set('Authorization', platformToken)
  else if (!isPlatform && token) config.headers.set('Authorization', `Bearer__${token}`)
  // The site's cookie doesn't reach some hosts of the platform: they get the member's token instead.
  else if (!config.headers.has('Authorization')) config.headers.set(tokenHeader(address))
}

function addMenuIdUri(config: InternalAxiosRequestConfig) {
  if (/paas-mgr\/|paas-sdk\/|saas\//.test(config.url ?? '')) return
  const { menuId = '' } = pageContext()
  if (config.method?.toLowerCase() === 'get') config.params = { uri: menuId, ...config.params }
  if (!config.headers.has('uri')) config.headers.set('uri', menuId)
}

const isPlainRecord = (body: unknown) => Object.prototype.toString.call(body) === '[object Object]'

function encodeBody(config: InternalAxiosRequestConfig) {
  const type = config.headers.getContentType()
  const isForm = String(type ?? '').includes('application/x-www-form-urlencoded')
  if ((isForm || (config.requestFrom === 'saas' && !type)) && isPlainRecord(config.data))
    config.data = toForm(config.data)
}

function addPageId(config: InternalAxiosRequestConfig) {
  const { pageId } = lkhPaaS()
  if (!pageContext().pageId && pageId) config.headers.set('pageId', pageId)
  if (config.outerPageId) config.headers.set('pageId', config.outerPageId)
}

/** Refuses paths with ".." in them, as if the server had answered 404. */
function checkPath(config: InternalAxiosRequestConfig) {
  if (!climbs(axios.getUri({ url: config.url, baseURL: config.baseURL }))) return
  const response = { status: 404, statusText: 'Not Found', data: '', headers: {}, config }
  throw new AxiosError(response.statusText, AxiosError.ERR_BAD_REQUEST, config, undefined, response)
}

const requestInterceptor = (addsToken: boolean) => (config: InternalAxiosRequestConfig) => {
  if (config.requestFrom === 'saas') config.baseURL = serviceAddress('api/v1')
  checkPath(config)
  if (addsToken) addToken(config)
  addMenuIdUri(config)
  encodeBody(config)
  addPageId(config)
  config.transformResponse = [parseReply]
  return config
}

const answers = new Map<string, ReturnType<AxiosAdapter>>()
rootVm?.$on('signedOut', () => answers.clear())

const sendForMember: AxiosAdapter = config => {
  const isRead = config.method?.toLowerCase() === 'get'
  const send = async () => {
    const signIn = ownSignIn()
    try {
      return await axios.getAdapter(axios.defaults.adapter)(config)
    } catch (failure) {
      const { status, message, code, request, response } = failure as AxiosError
      if (status !== 401 || signIn === ownSignIn()) throw failure
      // A 401 for an old token doesn't end the sign-in that the member has by now. A save has failed like any other.
      if (isRead) throw unwanted
      throw new AxiosError(message, code, config, request, { ...response!, status: 500, data: undefined })
    }
  }
  return isRead ? forSameMember(send) : inOwnName(send)
}

/** Caches responses for requests with `isCache`. Failed ones are not cached. */
const keepingAdapter: AxiosAdapter = config => {
  if (!config.isCache && !config.useCache) return sendForMember(config)
  const { _: _now, ...params } = config.params ?? {}
  const body = config.data instanceof FormData ? [...config.data.entries()] : String(config.data ?? '')
  const key = JSON.stringify([config.method, config.baseURL, config.url, params, body])
  const answer = answers.get(key) ?? sendForMember(config)
  answers.set(key, answer)
  answer.catch(() => answers.delete(key))
  return answer
}

function addResponseHooks(
  to: AxiosInstance,
  onFailure: (error: any) => unknown,
  { translates }: Profile = pageProfile,
) {
  to.interceptors.response.use(response => {
    const { data, config } = response
    statusHandlers[200]!(data, {
      noPopupMessage: config.noPopupMessage,
      translates,
      pageId: config.outerPageId,
    })
    return config.returnAllResponse ? response : data
  }, onFailure)
}

/** Outside libraries get this client too, and use it like axios. */
function createClient(profile: Profile) {
  const { translates } = profile
  const created = axios.create({ adapter: keepingAdapter })
  created.interceptors.request.use(config => {
    // Only outside libraries send requests without a base address. They mean the gateway.
    config.baseURL ??= serviceAddress('gwapi/v1')
    return requestInterceptor(true)(config)
  })
  const tell = (error: any) => {
    const { response, config } = error
    // `noPopupMessage` hides errors, but never that the session has expired.
    if (config?.noPopupMessage && response?.status !== 401) throw error
    if (response)
      handlerOf(response.status)(response.data, {
        translates,
        pageId: config?.outerPageId,
      })
    else if (error !== unwanted && !axios.isCancel(error)) notify(t('lkh.client.status.notWifi'))
    throw error
  }
  addResponseHooks(created, tell, profile)
  return created
}

const client = createClient(pageProfile)
let current: AxiosInstance = client
const others = new Map<Profile, AxiosInstance>()

/** The current client. Call this for each request, as a host page can replace the client at any time. */
export function getAxios(profile: Profile = pageProfile): AxiosInstance {
  if (profile === pageProfile) return current
  const known = others.get(profile) ?? createClient(profile)
  others.set(profile, known)
  return known
}
export const requestClient = client

/** Lets a host page provide its own axios client. `enable` adds our interceptors, but no tokens. */
export function installInterceptors(given: AxiosInstance, enable = false) {
  if (enable) {
    given.interceptors.request.use(requestInterceptor(false))
    addResponseHooks(given, error => error)
  }
  current = given
}
