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
  /** What callers may ask of a request besides the library's own options. */
  interface AxiosRequestConfig {
    requestFrom?: 'saas'
    isPaaS?: boolean
    useSetHeaderToken?: boolean
    /** The page that asks. */
    outerPageId?: string
    /** Resolves with the whole response. */
    returnAllResponse?: boolean
    noPopupMessage?: boolean
    /** Every caller gets the first answer, for as long as the member is signed in. */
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
  // The member's own sign-in, where the site's cookie does not reach.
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

/** Answers a path that leads elsewhere like an item that does not exist. */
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
  const send = async () => {
    const signIn = ownSignIn()
    try {
      return await axios.getAdapter(axios.defaults.adapter)(config)
    } catch (failure) {
      // The member may have a newer sign-in than the one that is refused.
      throw (failure as AxiosError).status === 401 && signIn !== ownSignIn() ? unwanted : failure
    }
  }
  return config.method?.toLowerCase() === 'get' ? forSameMember(send) : inOwnName(send)
}

/** Asks once for what is marked to be kept. A failure is not kept. */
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

/** Outside libraries are handed such a client and call it as they call the library itself. */
function createClient(profile: Profile) {
  const { translates } = profile
  const created = axios.create({ adapter: keepingAdapter })
  created.interceptors.request.use(config => {
    // Calls that name no root come from outside libraries, and belong to the gateway.
    config.baseURL ??= serviceAddress('gwapi/v1')
    return requestInterceptor(true)(config)
  })
  const tell = (error: any) => {
    const { response, config } = error
    // Who asked for silence still hears that the sign-in has ended.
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

/** The client to call now: fetch it for each call. Pages of another profile have one of their own. */
export function getAxios(profile: Profile = pageProfile): AxiosInstance {
  if (profile === pageProfile) return current
  const known = others.get(profile) ?? createClient(profile)
  others.set(profile, known)
  return known
}
export const requestClient = client

/** A host gives the runtime its own client; with `enable` it behaves like ours, but for the tokens. */
export function installInterceptors(given: AxiosInstance, enable = false) {
  if (enable) {
    given.interceptors.request.use(requestInterceptor(false))
    addResponseHooks(given, error => error)
  }
  current = given
}
