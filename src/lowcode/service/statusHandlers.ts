import type { ServiceReply } from '@/api/lowcode'
import mitt from 'mitt'
import { errorCodeText } from '@/commons/feedback/failure'
import { openWith } from '@/commons/items/handOver'
import { rootVm } from '@/commons/rootView'
import { store } from '@/store'
import { untypedStore } from '@/store/runtimeModules'
import type { I18nText } from '../records/i18nText'
import { lkhPaaS } from '../window'
import { addressParam, isInConsole, isInDesigner } from './pageAddress'
import { notify } from './words'

/** Emits an event when the session has expired. */
export const eventBus = mitt<{ paasLoginTimeout: undefined }>()

/** The member has no right to see the page's data: an error page replaces it. */
const dataErrorCode = 9011214
const genericCode = 1
/** Unknown codes get a general message. */
const textOf = (code?: ServiceReply['code']) => errorCodeText(code) || errorCodeText(genericCode)

/** The store module of the page that sent the request, by default that of the first page. */
const nameSpaceOf = (pageId?: string) =>
  Object.entries(rootVm.pageInstances).find(([, { routObject }]) => routObject.param.appID === pageId)?.[0] ??
  'webSite'

/** The error message: translated by the page if possible, otherwise as the server sent it. */
function refusalText(
  { messageI18n, errorCode, code, message }: ServiceReply,
  { translates = true, pageId }: HandlerOptions = {},
) {
  const own = () => message || textOf(errorCode ?? code)
  if (!translates) return own()
  const messages: Record<string, I18nText> =
    untypedStore(store).getters[`${nameSpaceOf(pageId)}/setErrcodeMessage`] ?? {}
  const known = messages[String(errorCode ?? code)]
  return (messageI18n && rootVm.$gt(messageI18n)) || (known && rootVm.$gt(known)) || own()
}

function record(loading: boolean, code: ServiceReply['code'], satusCode: number) {
  store.commit('app/errPage', { loading, code, satusCode })
}

export interface HandlerOptions {
  noPopupMessage?: boolean
  /** Use the page's own translations of error codes. */
  translates?: boolean
  /** The id of the page that sent the request. */
  pageId?: string
}
type Handler = (body: ServiceReply, options?: HandlerOptions) => unknown

/** The reaction to each HTTP status. */
export const statusHandlers: Record<number, Handler> = {
  200(body, { noPopupMessage, ...options } = {}) {
    record(false, body?.code, 200)
    if (!body?.code || Number(body.code) === 0 || !body.message) return
    if (Number(body.code) === dataErrorCode) {
      lkhPaaS().hideLoading?.()
      void openWith({ name: 'app-data-error' }, { errUrl: '/404/image/404.png', errMessage: body.message })
    }
    if (!noPopupMessage) notify(refusalText(body, options))
  },
  401(body) {
    localStorage.removeItem('reservedWord')
    notify(errorCodeText(body?.code) || body?.message || '')
    window.top?.postMessage({ method: 'redirectToLogin' }, '*')
    eventBus.emit('paasLoginTimeout')
    const { pathname } = location
    // The console has its own sign-in page.
    if (pathname.includes('/paas-admin/'))
      location.replace(pathname.replace('/paas-admin/', '/integrate/admin/'))
    else void store.dispatch('signInExpired')
  },
  403(body, options) {
    if (!body?.code) return
    record(true, body.code, 403)
    if (!isInDesigner() && !isInConsole() && !location.href.includes('admin'))
      notify(refusalText(body, options))
  },
  404: () => notify(textOf()),
  422: (body, options) => body?.code && notify(refusalText(body, options)),
  500: body => notify(textOf(body?.code)),
  502: () => notify('502 Bad Gateway'),
}

/** Unknown statuses are treated as a server error. */
export const handlerOf = (status: number): Handler => statusHandlers[status] ?? statusHandlers[500]!

/** Shows a general message if the response has none. If it has one, the request client has already shown it. */
export function tellSilentRefusal(body: ServiceReply | undefined, options: HandlerOptions) {
  if (!body?.message) notify(refusalText(body ?? {}, options))
}

export const isPreview = () => addressParam('viewType') === 'preview'
