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
import { claim, claimantOf, rowsAlone, type Doer } from '../../page/claims'
import { isOfOther } from '../../page/origins'
import { pageData, usePage } from '../../page/pageInterface'
import { rowsPlace } from '../../page/places'
import type { Pagination } from '../../values/mapping'
import { placeOf, type NodeProps } from '../nodeProps'

export type BoundInterface = Pick<
  InterfaceBinding,
  'interfaceInfo' | 'paramsConfig' | 'responseConfig' | 'returnActions' | 'isShowLoading'
>

/** One request of the interface that a component is bound to, and what is configured to follow it. */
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

  function manageFor(doer: Doer, extraData: ExtraData = {}) {
    const manage = props.initCompEventManageInstance()
    return Object.assign(manage, { doer, extraData })
  }

  /** What a list brings is nothing that the member has entered, whoever has asked for it. */
  const forWhom = (by: Doer): Doer => ({
    by: by.by === 'again' ? 'again' : 'news',
    number: by.number,
    own: [],
    run: { isTold: true },
  })
  /** The member, where they have opened the tab that the list stands on; then whoever has asked for it last. */
  let asker = claimantOf(page)

  return {
    callOf,
    /** For whom a load is. More of the same is for whoever has asked for it. */
    askerOf(by?: Doer): Doer {
      if (by === rowsAlone) return by
      if (by?.by === 'member') claim(page, by, rowsPlace(props.compData.compAttr.uid))
      if (by) asker = by
      return forWhom(asker)
    },
    /**
     * The reply, as references know it; a refusal is thrown. With `current` among them, the values of `pagination` fill
     * the parameters of their names that nobody assigned. A reply that brings its list is none, whatever its code says.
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
    /** Makes the assignments and runs what follows an answer, for whoever has asked. Settles with it. */
    async succeed(
      { interfaceInfo, responseConfig, returnActions }: BoundInterface,
      reply: unknown,
      doer: Doer,
    ) {
      if (doer === rowsAlone) return
      const answer = { service: interfaceInfo!, outputParams: responseConfig, returnActions }
      if (asker.by !== 'member' && isOfOther(manageFor(doer), answer, reply)) return
      manageFor(doer)._setData({ assignConfig: responseConfig, data: reply })
      await manageFor(doer, { ...placeOf(props), interfaceResponse: reply }).runLater(returnActions?.success)
    },
    async fail({ returnActions }: BoundInterface, doer: Doer) {
      if (doer !== rowsAlone) await manageFor(doer, placeOf(props)).runLater(returnActions?.fail)
    },
  }
}
