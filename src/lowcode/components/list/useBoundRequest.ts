import type { ActionEntry } from '../../records/actions'
import type { InterfaceBinding } from '../../records/lists'
import { callInterface, hasFailed, namedReply, type InterfaceCall } from '../../service/callInterface'
import { whileShown } from '../../service/loader'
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

  async function triggerActions(actions?: ActionEntry[], interfaceResponse?: unknown) {
    const manage = props.initCompEventManageInstance()
    manage.extraData = { ...placeOf(props), interfaceResponse }
    await manage.runLater(actions)
  }

  return {
    callOf,
    /**
     * The reply, as references know it; a refusal is thrown. With `current` among them, the values of `pagination` fill
     * the parameters of their names that nobody assigned. A reply that brings its list is none, whatever its code says.
     */
    async ask(
      binding: BoundInterface,
      pagination: Pagination = {},
      listIn?: (reply: unknown) => unknown,
    ): Promise<unknown> {
      const info = binding.interfaceInfo!
      const answer = await whileShown(
        binding.isShowLoading,
        () => callInterface(callOf(binding, pagination)),
        page.here,
      )
      const reply = namedReply(info, answer)
      if (hasFailed(info, answer) && !Array.isArray(listIn?.(reply))) throw answer
      return reply
    },
    /** Makes the assignments and runs what follows an answer. Settles with it. */
    succeed({ responseConfig, returnActions }: BoundInterface, reply: unknown) {
      props.initCompEventManageInstance()._setData({ assignConfig: responseConfig, data: reply })
      return triggerActions(returnActions?.success, reply)
    },
    fail: ({ returnActions }: BoundInterface) => triggerActions(returnActions?.fail),
  }
}
