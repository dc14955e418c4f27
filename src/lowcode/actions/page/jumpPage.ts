import { rootVm } from '@/commons/rootView'
import { hasShell } from '@/commons/shell/host'
import { forgetParams } from '../../page/handedParams'
import { jumpWay, type ActionOf, type JumpParams, type PopConfig } from '../../records/actions'
import { getHashQueryParam } from '../../service/pageAddress'
import { getUrl } from '../../service/pageUrl'
import { pageContext } from '../../service/tokens'
import { getI18nText } from '../../texts'
import { publish } from '../../window'
import type { EventManage } from '../EventManage'

/** What the modal host of a page is asked to show. */
export interface Opening {
  uri: string
  targetPage: JumpParams['targetPage']
  renderMode?: string
  extroQuery: Record<string, unknown>
  jumpPopConfig: PopConfig & { title: string }
  /** Takes back what the jump left for the page. */
  forget(): void
}

const defaultPopUp: PopConfig = { titleWay: 1, title: ' ', style: 'right', size: 'big' }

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

/** Lets the page that opens give values back, and tells what follows when it is closed. */
function _waitForPageClose(
  manage: EventManage,
  { id, returnConfig, returnActions, userReturnActions }: JumpParams['targetPage'],
) {
  const { layoutInfo } = manage.extraData
  const { onReturn } = manage.callbacks
  const after = (actions: typeof returnActions) => () => {
    void manage.runLater(actions)
    window.top?.postMessage({ method: 'closeModal' }, '*')
  }
  const taken = [
    publish('doReturnParamsMap', id, data => {
      manage._setData({ assignConfig: returnConfig, data, layoutInfo })
      onReturn?.(data)
    }),
    publish('doReturnActionsMap', id, after(returnActions)),
    publish('doUserReturnActionsMap', id, after(userReturnActions)),
  ]
  return () => taken.forEach(forget => forget())
}

/** In place of this page, as a page of the client: the way back leads here again. */
const openHere = (uri: string) => void rootVm.$router.push(new URL(uri).hash.slice(1))

/** Opens another configured page. */
export default function jumpPage(manage: EventManage, { params, bindCompUid }: ActionOf<'setSystemAction'>) {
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
  if (mode === jumpWay.here) return openHere(uri)
  const forget = _waitForPageClose(manage, targetPage)
  if (mode === jumpWay.popup) {
    const opening: Opening = {
      uri,
      targetPage,
      renderMode,
      extroQuery: { jumpType: mode, renderMode, ...jumpData },
      jumpPopConfig: withTitle(manage, jumpPopConfig),
      forget,
    }
    rootVm.$emit(`open-modal-${manage.currentPageId}`, opening)
  } else if (mode === jumpWay.component) {
    const node = manage._findComponentObj(bindCompUid ?? '')
    if (node) node.compAttr.currentPage = targetPage
    // The phone app has no tabs. Elsewhere the new page finds its parameters through its opener.
  } else if (hasShell()) openHere(uri)
  else {
    // The new tab starts with a copy of this one's storage.
    window.open(uri)
    forgetParams(targetPage.id)
  }
}
