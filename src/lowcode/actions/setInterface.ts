import { awaitedPlaces, readyToSend, sentPlaces } from '../page/asking'
import { forChoice, noteFailed } from '../page/choices'
import { follow, isQuiet, type Answer } from '../page/claims'
import { keepLast, type Draft } from '../page/drafts'
import { isWithin, viewPlaces, writtenPlaces } from '../page/places'
import { canAskAgain, mayRepeat, resultsOf, savesAgain } from '../page/repeated'
import { actionsOf, onlyReads } from '../page/sentByTaps'
import { whileSent } from '../page/unsent'
import type { ActionEntry, ActionOf } from '../records/actions'
import type { ParamRow } from '../records/params'
import { callInterface, hasFailed, namedReply } from '../service/callInterface'
import { whileShown } from '../service/loader'
import { isInConsole } from '../service/pageAddress'
import { tellSilentRefusal } from '../service/statusHandlers'
import { inputsOf, targetsOf } from '../values/written'
import type { ServiceReply } from '@/api/lowcode'
import type { EventManage } from './EventManage'
import type { Operation } from './operations'

const tells: readonly string[] = ['warningTip', 'setSystemAction']

/** Sends the request and assigns the values of the response. */
async function ask(manage: EventManage, action: ActionOf<'setInterface'>, sent: readonly ParamRow[]) {
  const { interfaceInfo, inputParams, outputParams } = action
  const { saasData: SaaSData, ...context } = manage.context()
  const call = {
    ...context,
    apiInfo: interfaceInfo!,
    paramsConfig: inputParams,
    SaaSData,
    outerPageId: manage.currentPageId,
  }
  const send = async () => {
    const reply = await callInterface<ServiceReply>(call, { noPopupMessage: isQuiet(manage.doer) })
    return { reply, isRefused: hasFailed(interfaceInfo!, reply) }
  }
  const isSent = !onlyReads(interfaceInfo!)
  // What can be asked again saves nothing.
  const saves = manage.answer?.again?.action !== action
  const answer = await (isSent ? whileSent(manage, sent, send, saves) : send())
  if (answer.isRefused) return { isRefused: true, reply: answer.reply }
  const reply = namedReply(interfaceInfo!, answer.reply)
  // A new action stores an empty object here instead of a list.
  const assignConfig = Array.isArray(outputParams) ? outputParams : []
  manage._setData({ assignConfig, data: reply, layoutInfo: manage.extraData.layoutInfo })
  return { reply }
}

/**
 * Requests that follow from one response are repeated together. A tap that has sent something is never repeated, so
 * what it reads afterwards stands alone.
 */
function answerFor(
  { page, doer, answer, actions, extraData }: EventManage,
  action: ActionOf<'setInterface'>,
  asked: Answer['asked'],
  behind: readonly ActionEntry[],
): Answer {
  const isOfTap = !doer.source || doer.isFollowing
  if (answer && (answer.again || !isOfTap))
    return Object.assign(answer, { asked: [...new Set([...answer.asked, ...asked])] })
  if (!isOfTap || !canAskAgain(page, action, behind, actions)) return { asked }
  return { asked, again: { action, results: resultsOf(page, action, behind), extraData } }
}

/** A page that opens again keeps what a request has brought last time, if it fails now or is skipped. */
function keepResults({ page, doer }: EventManage, actions: readonly ActionEntry[], isRefused = false) {
  const targets = targetsOf(actions)
  const views = targets.flatMap(target => ('view' in target ? [target.view] : []))
  const places = [...writtenPlaces(page, targets), ...views.flatMap(viewPlaces)]
  // The page may have emptied the value first. It stays empty if the service then says that there is nothing.
  const isLast = ({ lacks, answer }: Draft) => lacks || !(answer || isRefused)
  keepLast(doer, one => isLast(one) && places.some(place => isWithin(one.place, place)))
}

/** Sends a request. The run continues even if it fails, unless an action after the response stops it. */
export default (async (around, action, run, behind) => {
  const { interfaceInfo, returnActions = {}, isShowLoading } = action
  if (isInConsole()) return
  if (!interfaceInfo) return around.callbacks.buttonLoading?.()

  const sent = inputsOf(action)
  const asked = sentPlaces(around, sent)
  const asking = forChoice(around, asked)
  const { page, doer } = asking
  const { again } = doer
  const isSent = !onlyReads(interfaceInfo)
  // What follows from it, such as a new list, is still to be read.
  if (isSent && savesAgain(asking, action, asked))
    return void (await asking._executeActions(returnActions.success, run, behind))
  if (isSent && again && !mayRepeat(asking, action)) return keepResults(asking, [action])
  const manage = asking.with({ answer: answerFor(asking, action, asked, behind) })

  let failActions = returnActions.fail
  /** Only once: one of these actions may be what threw. */
  const runFailActions = async (answer?: unknown) => {
    const actions = failActions
    failActions = undefined
    noteFailed(page, doer)
    keepResults(manage, [action], Boolean(answer))
    await manage.after(answer)._executeActions(actions, run, behind)
    if (run.isStopped) keepResults(manage, behind)
    // The repeated request of a tap changes nothing if it gets no answer.
    if (!answer && !doer.source) keepLast(doer, one => one.answer === manage.answer)
  }

  async function call() {
    const places = awaitedPlaces(manage, [action, ...behind], isSent)
    // Wait first, register the request after that: two requests that wait for each other would be a deadlock.
    if (isSent && !again && !(await readyToSend(manage, sent))) return undefined
    return follow(page, doer, places, ask(manage, action, sent))
  }

  manage.emit('interfaceStart')
  try {
    const answer = await whileShown(
      isShowLoading && !doer.isSilent,
      () => {
        const answer = call()
        manage.callbacks.onAsk?.(action, answer)
        return answer
      },
      page.here,
    )
    if (!answer) return false
    const { isRefused, reply } = answer
    if (isRefused) {
      // In a silent run the actions for a failure can't tell it.
      const isUntold = doer.isSilent && actionsOf(failActions).some(({ type }) => tells.includes(type))
      if ((isUntold || !failActions?.length) && !isQuiet(doer))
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
