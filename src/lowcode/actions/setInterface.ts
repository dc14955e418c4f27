import type { ActionOf } from '../records/actions'
import { callInterface, hasFailed, namedReply } from '../service/callInterface'
import { whileShown } from '../service/loader'
import { isInConsole } from '../service/pageAddress'
import type { ServiceReply } from '../service/statusHandlers'
import type { EventManage, Payload } from './EventManage'
import type { Operation } from './operations'

function ask(
  manage: EventManage,
  { interfaceInfo, inputParams }: ActionOf<'setInterface'>,
  payload?: Payload,
) {
  const { saasData: SaaSData, ...context } = manage.context(payload)
  return callInterface<ServiceReply>({
    ...context,
    apiInfo: interfaceInfo!,
    paramsConfig: inputParams,
    SaaSData,
    outerPageId: manage.currentPageId,
  })
}

/** Calls the server. Whatever it answers, the list goes on, unless an action that follows the answer ends it. */
export const setInterface: Operation<'setInterface'> = async (manage, action, payload, run) => {
  const { interfaceInfo, outputParams, returnActions = {}, isShowLoading } = action
  if (isInConsole()) return
  if (!interfaceInfo) return manage.callbacks.buttonLoading?.()

  let failActions = returnActions.fail
  /** Once: one of them may be what failed. */
  const runFailActions = (failure?: Payload) => {
    const actions = failActions
    failActions = undefined
    return manage._executeActions(actions, failure, run)
  }

  manage.emit('interfaceStart')
  try {
    const answer = await whileShown(isShowLoading, () => ask(manage, action, payload))
    if (hasFailed(interfaceInfo, answer)) {
      await runFailActions({ interfaceResponse: answer })
      return
    }
    const reply = namedReply(interfaceInfo, answer)
    manage._setData({ assignConfig: outputParams, data: reply, layoutInfo: manage.extraData.layoutInfo })
    await manage._executeActions(returnActions.success, { interfaceResponse: reply }, run)
    manage.emit('interfaceSuccess', reply)
    manage.callbacks.buttonLoading?.()
  } catch (error) {
    manage.emit('interfaceError', error)
    console.log('interface:', error)
    await runFailActions()
  } finally {
    manage.emit('interfaceFinally')
  }
}
