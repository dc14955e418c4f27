import type { InterfaceBinding } from '../../records/lists'
import {
  callInterface,
  hasFailed,
  namedReply,
  type CallOptions,
  type InterfaceCall,
} from '../../service/callInterface'
import { whileShown } from '../../service/loader'
import type { ExtraData } from '../../actions/EventManage'
import { claimantOf, type Answer, type Doer } from '../../page/claims'
import { noteFailed, readerOf } from '../../page/choices'
import { keepLast, openingOf } from '../../page/drafts'
import { pageData, usePage } from '../../page/pageInterface'
import type { Pagination } from '../../values/mapping'
import { placesOfReferences } from '../../page/places'
import { tellCard } from '../../page/raised'
import { actionsOf } from '../../page/sentByTaps'
import { inputsOf, sourcesOf } from '../../values/written'
import { placeOf, type NodeProps } from '../nodeProps'

export type BoundInterface = Pick<
  InterfaceBinding,
  'interfaceInfo' | 'paramsConfig' | 'responseConfig' | 'returnActions' | 'isShowLoading'
>

/** Requests of the interface that a component is bound to, and the actions that follow the response. */
export function useBoundRequest(props: Readonly<NodeProps>) {
  const page = usePage()

  function callOf({ interfaceInfo, paramsConfig }: BoundInterface, pagination: Pagination): InterfaceCall {
    const { saasData: SaaSData, ...data } = pageData(page, props.value)
    return {
      ...data,
      SaaSData,
      apiInfo: interfaceInfo!,
      paramsConfig,
      pagination,
      outerPageId: props.compData.outerPageId,
    }
  }

  const manageFor = (doer: Doer, answer: Answer, extraData: ExtraData = {}) =>
    Object.assign(props.initCompEventManageInstance(), { doer, answer, extraData })

  /**
   * Who caused the current load: the member, if they have opened the tab with this list, or whoever reloaded it last.
   */
  let asker = claimantOf(page)

  /** A list that isn't loaded anew leaves what follows from it as it is. */
  const keep = (doer: Doer) => keepLast(doer, ({ source }) => source === doer.source)

  return {
    callOf,
    keep,
    /** Who a load belongs to. Further pages belong to whoever caused the first one. */
    askerOf(by?: Doer): Doer {
      if (by) asker = by
      const { uid, paramsConfig } = props.compData.compAttr as InterfaceBinding & { uid: string }
      const asked = placesOfReferences(page, sourcesOf(inputsOf({ inputParams: paramsConfig })))
      const doer = asker.by === 'member' ? { ...asker, own: [], run: {} } : readerOf(openingOf(page), asked)
      return { ...doer, source: uid }
    },
    /**
     * Returns the response in the form that references use, and throws if it has failed. `pagination` fills parameters
     * with the same names that have no value. A response that contains the list counts as a success, whatever its code.
     */
    async ask(
      binding: BoundInterface,
      pagination: Pagination = {},
      listIn?: (reply: unknown) => unknown,
      options?: CallOptions,
    ): Promise<unknown> {
      const info = binding.interfaceInfo!
      const answer = await whileShown(
        binding.isShowLoading,
        () => callInterface(callOf(binding, pagination), options),
        page.here,
      )
      const reply = namedReply(info, answer)
      if (hasFailed(info, answer) && !Array.isArray(listIn?.(reply))) throw answer
      return reply
    },
    /** Runs the assignments and actions that follow a response. Resolves when all have finished. */
    async succeed({ responseConfig, returnActions }: BoundInterface, reply: unknown, doer: Doer) {
      const answer = { asked: [] }
      manageFor(doer, answer)._setData({ assignConfig: responseConfig, data: reply })
      const following = manageFor(doer, answer, { ...placeOf(props), interfaceResponse: reply })
      await following.runLater(returnActions?.success)
      // What depends on a further request may be skipped or fail in the background.
      const isSure = doer.again && !actionsOf(returnActions).some(({ type }) => type === 'setInterface')
      for (let card = isSure && props.belongInfo; card; card = card.fatherBelongInfo)
        tellCard(page, 'itemListLoaded', card, doer)
    },
    async fail({ returnActions }: BoundInterface, doer: Doer) {
      noteFailed(page, doer)
      keep(doer)
      await manageFor(doer, { asked: [] }, placeOf(props)).runLater(returnActions?.fail)
    },
  }
}
