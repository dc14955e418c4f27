import { awaitedPlaces, readyToSend } from '../page/asking'
import { follow } from '../page/claims'
import { isOfOther } from '../page/origins'
import { onlyReads } from '../page/sentByTaps'
import { hasUnsent, whileSent } from '../page/unsent'
import type { ActionOf } from '../records/actions'
import { callInterface, hasFailed, namedReply } from '../service/callInterface'
import { whileShown } from '../service/loader'
import { isInConsole } from '../service/pageAddress'
import { tellSilentRefusal } from '../service/statusHandlers'
import { targetsOf } from '../values/written'
import type { ServiceReply } from '@/api/lowcode'
import type { EventManage } from './EventManage'
import type { Operation } from './operations'

/** Asks, and makes the assignments that the answer brings. */
async function ask(manage: EventManage, action: ActionOf<'setInterface'>) {
  const { interfaceInfo, inputParams, outputParams, returnActions } = action
  const { saasData: SaaSData, ...context } = manage.context()
  const { run } = manage.doer
  run.isTold = false
  const answer = await callInterface<ServiceReply>({
    ...context,
    apiInfo: interfaceInfo!,
    paramsConfig: inputParams,
    SaaSData,
    outerPageId: manage.currentPageId,
  })
  if (hasFailed(interfaceInfo!, answer)) return { isRefused: true, reply: answer }
  run.isTold = true
  const reply = namedReply(interfaceInfo!, answer)
  // A new action has an empty record in its place.
  const assignConfig = Array.isArray(outputParams) ? outputParams : []
  if (isOfOther(manage, { service: interfaceInfo!, outputParams: assignConfig, returnActions }, reply))
    return { reply, isOfOther: true }
  manage._setData({ assignConfig, data: reply, layoutInfo: manage.extraData.layoutInfo })
  return { reply }
}

/** Calls the server. Whatever it answers, the list goes on, unless an action that follows the answer ends it. */
export default (async (manage, action, run, behind) => {
  const { interfaceInfo, inputParams = {}, returnActions = {}, isShowLoading } = action
  if (isInConsole()) return
  if (!interfaceInfo) return manage.callbacks.buttonLoading?.()

  const { page, doer } = manage
  const isSent = !onlyReads(interfaceInfo)
  // What asks for nothing would go out with what the member has not finished.
  if (isSent && doer.by === 'again' && hasUnsent(page) && !targetsOf([action]).length) return

  let failActions = returnActions.fail
  /** Once: one of them may be what failed. */
  const runFailActions = (answer?: unknown) => {
    const actions = failActions
    failActions = undefined
    return manage.after(answer)._executeActions(actions, run, behind)
  }

  const sent = Object.values(inputParams).flatMap(rows => rows ?? [])
  async function call() {
    const places = awaitedPlaces(manage, [action, ...behind], isSent)
    // Two that wait for others must not wait for each other.
    if (isSent && !(await readyToSend(manage, sent))) return undefined
    const answer = () => follow(page, doer, places, ask(manage, action))
    return isSent ? whileSent(manage, sent, answer) : answer()
  }

  manage.emit('interfaceStart')
  try {
    const answer = await whileShown(
      isShowLoading,
      () => {
        const answer = call()
        manage.callbacks.onAsk?.(action, answer)
        return answer
      },
      page.here,
    )
    if (!answer) return false
    const { isRefused, reply } = answer
    if (answer.isOfOther) return
    if (isRefused) {
      if (!failActions?.length)
        tellSilentRefusal(reply, { translates: page.profile.translates, pageId: page.pageId })
      await runFailActions(reply)
      return
    }
    await manage.after(reply)._executeActions(returnActions.success, run, behind)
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
