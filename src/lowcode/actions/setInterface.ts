import type { ActionOf } from '../records/actions'
import { lookupsEnded } from '../page/lookups'
import { callInterface, hasFailed, namedReply } from '../service/callInterface'
import { whileShown } from '../service/loader'
import { isInConsole } from '../service/pageAddress'
import { tellSilentRefusal } from '../service/statusHandlers'
import type { ServiceReply } from '@/api/lowcode'
import type { EventManage } from './EventManage'
import type { Operation } from './operations'

const isRead = ({ reqMethod }: { reqMethod?: string }) => (reqMethod ?? 'get').toLowerCase() === 'get'

async function ask(manage: EventManage, { interfaceInfo, inputParams }: ActionOf<'setInterface'>) {
  if (!isRead(interfaceInfo!)) await lookupsEnded(manage.page)
  const { saasData: SaaSData, ...context } = manage.context()
  return callInterface<ServiceReply>({
    ...context,
    apiInfo: interfaceInfo!,
    paramsConfig: inputParams,
    SaaSData,
    outerPageId: manage.currentPageId,
  })
}

/** Calls the server. Whatever it answers, the list goes on, unless an action that follows the answer ends it. */
export default (async (manage, action, run) => {
  const { interfaceInfo, outputParams, returnActions = {}, isShowLoading } = action
  if (isInConsole()) return
  if (!interfaceInfo) return manage.callbacks.buttonLoading?.()

  let failActions = returnActions.fail
  /** Once: one of them may be what failed. */
  const runFailActions = (answer?: unknown) => {
    const actions = failActions
    failActions = undefined
    return manage.after(answer)._executeActions(actions, run)
  }

  manage.emit('interfaceStart')
  try {
    const answer = await whileShown(isShowLoading, () => ask(manage, action))
    if (hasFailed(interfaceInfo, answer)) {
      const { pageId, profile } = manage.page
      if (!failActions?.length) tellSilentRefusal(answer, { translates: profile.translates, pageId })
      await runFailActions(answer)
      return
    }
    const reply = namedReply(interfaceInfo, answer)
    // A new action has an empty record in its place.
    const assignConfig = Array.isArray(outputParams) ? outputParams : []
    manage._setData({ assignConfig, data: reply, layoutInfo: manage.extraData.layoutInfo })
    await manage.after(reply)._executeActions(returnActions.success, run)
    manage.emit('interfaceSuccess', reply)
    manage.callbacks.buttonLoading?.()
  } catch (error) {
    manage.emit('interfaceError', error)
    console.log('interface:', error)
    await runFailActions()
  } finally {
    manage.emit('interfaceFinally')
  }
}) satisfies Operation<'setInterface'>
