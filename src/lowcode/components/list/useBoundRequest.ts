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
import { bringerOf, noteTurned, pageItself, type Doer } from '../../page/claims'
import { pageData, usePage } from '../../page/pageInterface'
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

  const bringer = bringerOf(page)
  /** The member, once they have asked for what is shown, or have opened the tab that it stands on. */
  let asker = bringer.isMember ? bringer : undefined

  return {
    callOf,
    /** For whom a load is. More of the same, and the same once more, are for whoever has asked for it. */
    askerOf(by?: Doer): Doer {
      if (by?.isMember) noteTurned(page)
      if (by?.isMember && by.number >= (asker?.number ?? 0)) asker = by
      return { ...(asker ?? by ?? pageItself(page)), isAgain: by?.isAgain, isShowing: true, own: [] }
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
    succeed({ responseConfig, returnActions }: BoundInterface, reply: unknown, doer: Doer) {
      manageFor(doer)._setData({ assignConfig: responseConfig, data: reply })
      return manageFor(doer, { ...placeOf(props), interfaceResponse: reply }).runLater(returnActions?.success)
    },
    fail: ({ returnActions }: BoundInterface, doer: Doer) =>
      manageFor(doer, placeOf(props)).runLater(returnActions?.fail),
  }
}
