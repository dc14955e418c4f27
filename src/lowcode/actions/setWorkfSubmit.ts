import { pageActionAPI, type ServiceReply } from '@/api/lowcode'
import { readyToSend } from '../page/asking'
import { whileSent } from '../page/unsent'
import { whileShown } from '../service/loader'
import { baseOf } from '../service/pageAddress'
import { getAxios } from '../service/requestClient'
import { tellSilentRefusal } from '../service/statusHandlers'
import { buildParams } from '../values/mapping'
import type { Operation } from './operations'

/** Submits a workflow form. The run continues even if that fails. */
export default (async (manage, { params, isShowLoading }) => {
  const { id, formKey, inputParams } = params
  // Prevents a double submit when the page opens again.
  if (!id || manage.doer.again) return
  const { profile } = manage.page
  manage.emit('interfaceStart')
  try {
    if (!(await readyToSend(manage, inputParams ?? []))) return false
    const formVariables = buildParams(inputParams, manage.context())
    const body = { formVariables, formKey, handleType: 'submit', [profile.workflowKey]: id }
    const send = async () => {
      const reply: ServiceReply = await getAxios(profile).post(pageActionAPI.startWorkflow, body, {
        baseURL: baseOf(profile),
      })
      return { reply, isRefused: Number(reply.code ?? 0) !== 0 }
    }
    const { reply, isRefused } = await whileShown(
      isShowLoading,
      () => whileSent(manage, inputParams ?? [], send),
      manage.page.here,
    )
    if (!isRefused) {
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
