import { isOfWorkflow } from '../records/pages'
import { lkhPaaS } from '../window'
import type { TrigFunc } from './events'
import type { PageInterface } from './pageInterface'

/** Lets others call the functions of a workflow page while it is shown. Returns a function that ends this. */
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
