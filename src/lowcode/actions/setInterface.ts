import type { ActionOf } from '../records/actions'
import { followLookup, lookupsEnded } from '../page/lookups'
import { callInterface, hasFailed, namedReply } from '../service/callInterface'
import { whileShown } from '../service/loader'
import { isInConsole } from '../service/pageAddress'
import { tellSilentRefusal } from '../service/statusHandlers'
import type { ServiceReply } from '@/api/lowcode'
import type { EventManage } from './EventManage'
import type { Operation } from './operations'

const isRead = ({ reqMethod }: { reqMethod?: string }) => (reqMethod ?? 'get').toLowerCase() === 'get'

/** Asks, and makes the assignments that the answer brings. */
async function ask(
  manage: EventManage,
  { interfaceInfo, inputParams, outputParams }: ActionOf<'setInterface'>,
) {
  const { saasData: SaaSData, ...context } = manage.context()
  const answer = await callInterface<ServiceReply>({
    ...context,
    apiInfo: interfaceInfo!,
    paramsConfig: inputParams,
    SaaSData,
    outerPageId: manage.currentPageId,
  })
  if (hasFailed(interfaceInfo!, answer)) return { isRefused: true, reply: answer }
  const reply = namedReply(interfaceInfo!, answer)
  // A new action has an empty record in its place.
  const assignConfig = Array.isArray(outputParams) ? outputParams : []
  manage._setData({ assignConfig, data: reply, layoutInfo: manage.extraData.layoutInfo })
  return { reply }
}

/** Calls the server. Whatever it answers, the list goes on, unless an action that follows the answer ends it. */
export default (async (manage, action, run) => {
  const { interfaceInfo, returnActions = {}, isShowLoading } = action
  if (isInConsole()) return
  if (!interfaceInfo) return manage.callbacks.buttonLoading?.()

  const reader = isRead(interfaceInfo) ? manage.asking(interfaceInfo) : undefined
  const asking = reader ?? manage
  let failActions = returnActions.fail
  /** Once: one of them may be what failed. */
  const runFailActions = (answer?: unknown) => {
    const actions = failActions
    failActions = undefined
    return asking.after(answer)._executeActions(actions, run)
  }

  manage.emit('interfaceStart')
  try {
    const answer = await whileShown(
      isShowLoading,
      async () => {
        if (!reader) return (await lookupsEnded(manage.page)) ? ask(manage, action) : undefined
        const reading = ask(reader, action)
        manage.callbacks.onRead?.(action, reading)
        // Asked again before the page sends something, it would write over what was entered since.
        void followLookup(manage.page, () => reading.catch(() => undefined), reader.turn)
        return reading
      },
      manage.page.here,
    )
    if (!answer) return false
    const { isRefused, reply } = answer
    if (isRefused) {
      const { pageId, profile } = manage.page
      if (!failActions?.length) tellSilentRefusal(reply, { translates: profile.translates, pageId })
      await runFailActions(reply)
      return
    }
    await asking.after(reply)._executeActions(returnActions.success, run)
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
