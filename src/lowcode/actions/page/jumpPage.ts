import { openTab } from '@/commons/addresses/openWebPage'
import { rootVm } from '@/commons/rootView'
import { hasShell } from '@/commons/shell/host'
import { handOn } from '../../page/handedOn'
import { forgetParams, pickUpParams, underOldNames } from '../../page/handedParams'
import type { Opener } from '../../page/opener'
import { pagePlace, writtenPlaces } from '../../page/places'
import { raise } from '../../page/raised'
import { isSentByTap } from '../../page/sentByTaps'
import { jumpWay, type ActionOf, type JumpParams, type PopConfig } from '../../records/actions'
import { getHashQueryParam } from '../../service/pageAddress'
import { getUrl } from '../../service/pageUrl'
import { pageContext } from '../../service/tokens'
import { getI18nText } from '../../texts'
import { rowsOf } from '../../values/written'
import { publish } from '../../window'
import type { EventManage } from '../EventManage'

/** What the modal host needs to open a page. */
export interface Opening {
  uri: string
  targetPage: JumpParams['targetPage']
  renderMode?: string
  extroQuery: Record<string, unknown>
  jumpPopConfig: PopConfig & { title: string }
  opener: Opener
}

export const defaultPopUp: PopConfig = { titleWay: 1, title: ' ', style: 'right', size: 'big' }

function withTitle(manage: EventManage, config: PopConfig = defaultPopUp): Opening['jumpPopConfig'] {
  const { titleWay, title, titleI18n } = config
  const shown =
    titleWay === 2
      ? manage.page.profile.translates
        ? getI18nText(titleI18n, String(title ?? ''))
        : String(title ?? '')
      : titleWay === 3
        ? String(manage._getObjVal(title) ?? '')
        : ' '
  return { ...config, title: shown }
}

/** Callbacks for when the opened page returns values or closes. Scripts find them on the window by the page's id. */
function _waitForPageClose(
  manage: EventManage,
  { id, returnParams, returnConfig, returnActions, userReturnActions }: JumpParams['targetPage'],
): Opener {
  const { layoutInfo } = manage.extraData
  const { onReturn } = manage.callbacks
  const since = manage.beforeAnswer()
  const after = (actions: typeof returnActions) => () => {
    void since().runLater(actions)
    window.top?.postMessage({ method: 'closeModal' }, '*')
  }
  const take: NonNullable<Opener['take']> = (values, isMember, isSaved) => {
    const data = underOldNames(returnParams, values)
    const following = since(isMember)
    // What no tap here sends, such as a new state, is on the platform by now.
    const places = writtenPlaces(manage.page, rowsOf(returnConfig))
    if (isMember && isSaved && !places.some(place => isSentByTap(manage.page, place)))
      following.doer.run.sent = []
    following._setData({ assignConfig: returnConfig, data, layoutInfo })
    onReturn?.(data)
  }
  const [goOn, goOnAfterMember] = [after(returnActions), after(userReturnActions)]
  const taken = [
    publish('doReturnParamsMap', id, take),
    publish('doReturnActionsMap', id, goOn),
    publish('doUserReturnActionsMap', id, goOnAfterMember),
  ]
  return { take, goOn, goOnAfterMember, forget: () => taken.forEach(forget => forget()) }
}

/** Opens the page in this tab, as a route of the client. "Back" returns to the current page. */
export function openHere({ page }: EventManage, uri: string) {
  const address = new URL(uri).hash.slice(1)
  // The router ignores a push to the same address, so a parameter makes it different.
  const isSame = address === rootVm.$router.currentRoute.value.fullPath
  void page.here.push(isSame ? `${address}&again=1` : address)
}

/** Opens another configured page. */
export default function jumpPage(manage: EventManage, action: ActionOf<'setSystemAction'>) {
  const { params, bindCompUid } = action
  const { targetPage, jumpWay: mode, jumpPopConfig, renderMode } = (params ?? {}) as JumpParams
  if (!mode || !targetPage?.id) return
  const { jumpData } = manage.extraData
  const uri = getUrl({
    ...manage.context(),
    layoutId: targetPage.id,
    type: targetPage.type,
    mode,
    paramsConfig: targetPage.paramConfig,
    extro: {
      token: pageContext().token,
      menuId: getHashQueryParam('menuId'),
      useType: getHashQueryParam('useType'),
      screen: manage.page.route?.query.screen || undefined,
      ...jumpData,
    },
  })
  handOn(manage, targetPage.id, targetPage.paramConfig)
  if (mode === jumpWay.here) return openHere(manage, uri)
  const opener = _waitForPageClose(manage, targetPage)
  if (mode === jumpWay.popup) {
    const opening: Opening = {
      uri,
      targetPage,
      renderMode,
      extroQuery: { jumpType: mode, renderMode, ...jumpData },
      jumpPopConfig: withTitle(manage, jumpPopConfig),
      opener: { ...opener, params: pickUpParams(targetPage.id) },
    }
    raise(manage.page, 'open-modal', opening)
  } else if (mode === jumpWay.component) {
    // The inserted page stays visible after it has returned its values.
    const params = pickUpParams(targetPage.id)
    const close = (goOn?: () => void) => goOn?.()
    const inserted = { ...targetPage, opener: { ...opener, params, stays: true, close } }
    if (manage.callbacks.onInsert) manage.callbacks.onInsert(inserted)
    else {
      // After a reload the page is inserted again, so that its return values still have a receiver.
      const again = manage.doer.by === 'member' && { action, extraData: manage.extraData }
      const answer = manage.answer?.again || !again ? manage.answer : { asked: [], again }
      manage.with({ answer }).write(pagePlace(bindCompUid ?? ''), inserted)
    }
    // The phone app has no tabs. In a browser the new tab reads its parameters through `window.opener`.
  } else if (hasShell()) openHere(manage, uri)
  else {
    // The new tab gets a copy of this tab's sessionStorage. After that the parameters can go.
    void openTab(uri).then(() => forgetParams(targetPage.id))
  }
}
