import { isOfWorkflow } from '../records/pages'
import { lkhPaaS } from '../window'
import type { TrigFunc } from './events'
import type { PageInterface } from './pageInterface'

/** While a page of a workflow is shown, others may call its functions. The answer ends that. */
export function offerProcessFunctions(page: PageInterface, trigFunc: TrigFunc) {
  if (!page.profile.offersProcessFunctions) return () => {}
  const run = (id: string) => {
    if (!isOfWorkflow(page.currentApps)) return undefined
    const actionData = page.processFuncs.find(wanted => wanted.id === id)?.bindingInfo ?? []
    return trigFunc('click', { actionData })
  }
  lkhPaaS().executeProcessFunc = run
  return () => {
    if (lkhPaaS().executeProcessFunc === run) delete lkhPaaS().executeProcessFunc
  }
}
