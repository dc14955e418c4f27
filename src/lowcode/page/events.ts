import { EventManage, type Callbacks, type ExtraData } from '../actions/EventManage'
import type { ActionModel } from '../records/actions'
import type { ComponentNode } from '../records/nodes'
import { modelOf } from './actionModel'
import type { PageInterface } from './pageInterface'

/** Runs the actions for an event. The promise resolves when they have ended. */
export type TrigFunc = (
  eventType: string,
  actionModel: ActionModel | string | undefined,
  extraData?: ExtraData,
  callbacks?: Callbacks,
) => Promise<void>

/** Creates the functions that run events. `customComponent`: the custom component around them, if any. */
export function componentEvents(page: PageInterface, customComponent?: () => ComponentNode | undefined) {
  const initCompEventManageInstance = () => new EventManage(page, customComponent?.())
  const trigFunc: TrigFunc = async (eventType, actionModel, extraData, callbacks) => {
    if (page.isClosed || (page.isPreview && !page.profile.runsInPreview)) return
    const { actionData = [] } = modelOf(actionModel)
    if (!actionData.some(event => event.eventType === eventType && event.actions)) return
    try {
      await initCompEventManageInstance().execute(eventType, actionData, extraData, callbacks)
    } catch (error) {
      console.error(error)
    }
  }
  return { initCompEventManageInstance, trigFunc }
}

const noEvents: ReadonlySet<string> = new Set()
const withActions = new WeakMap<ComponentNode, ReadonlySet<string>>()

/** The event types that a component has actions for. */
export function eventsOf(node: ComponentNode): ReadonlySet<string> {
  if (!node.actionModel) return noEvents
  let types = withActions.get(node)
  if (!types) {
    const { actionData = [] } = modelOf(node.actionModel)
    types = new Set(actionData.filter(event => event.actions?.length).map(event => event.eventType))
    withActions.set(node, types)
  }
  return types
}
