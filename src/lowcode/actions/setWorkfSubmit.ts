import { pageActionAPI, type ServiceReply } from '@/api/lowcode'
import { hasEntered, noteSent, readyToSend } from '../page/asking'
import { whileShown } from '../service/loader'
import { baseOf } from '../service/pageAddress'
import { getAxios } from '../service/requestClient'
import { tellSilentRefusal } from '../service/statusHandlers'
import { buildParams } from '../values/mapping'
import type { Operation } from './operations'

/** Hands a workflow form in. Whatever becomes of it, the list goes on. */
export default (async (manage, { params, isShowLoading }) => {
  const { id, formKey, inputParams } = params
  const { page, doer } = manage
  if (!id || (doer.isAgain && hasEntered(page))) return
  const { profile } = page
  manage.emit('interfaceStart')
  try {
    if (!(await readyToSend(manage, inputParams ?? []))) return false
    doer.hasSent = true
    const formVariables = buildParams(inputParams, manage.context())
    const body = { formVariables, formKey, handleType: 'submit', [profile.workflowKey]: id }
    const reply: ServiceReply = await whileShown(
      isShowLoading,
      () => getAxios(profile).post(pageActionAPI.startWorkflow, body, { baseURL: baseOf(profile) }),
      manage.page.here,
    )
    if (Number(reply.code ?? 0) === 0) {
      noteSent(manage, inputParams ?? [])
      manage.emit('interfaceSuccess', reply)
    } else {
      manage.emit('interfaceError', reply)
      tellSilentRefusal(reply, { translates: profile.translates, pageId: manage.currentPageId })
    }
  } catch (error) {
    manage.emit('interfaceError', error)
  } finally {
    manage.emit('interfaceFinally')
  }
}) satisfies Operation<'setWorkfSubmit'>
