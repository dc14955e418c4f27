import type { ActionPlace, TextPlace } from '@/lowcode/components/definition'
import { definitionFor } from '@/lowcode/panel/definitions'
import { conditionsFault } from '@/lowcode/panel/bindings/conditionsFault'
import { eventsFault } from '@/lowcode/panel/bindings/eventsFault'
import { pageParts } from '@/lowcode/panel/bindings/pageParts'
import { allPageEvents } from '@/lowcode/panel/pageEvents'
import { tellDesigner } from '@/lowcode/panel/words'
import { tellOdd } from '@/lowcode/page/guarded'
import type { ComponentNode } from '@/lowcode/records/nodes'
import { getLabelText } from '@/lowcode/texts'
import { collectComponents, collectContainers } from '@/lowcode/values/nodes'
import type { ActionEvent } from '@/lowcode/records/actions'
import { modelOf } from '@/lowcode/page/actionModel'
import type { Workshop } from './createDesignedPage'

interface Fault {
  /** Nothing when it is one of the page itself. */
  uid?: string
  /** Nothing when the check has told it already. */
  message?: string
}

/** What follows the answer of a bound interface is checked like an event. */
function eventsIn(place: TextPlace | ActionPlace): ActionEvent[] {
  if ('events' in place) return place.events
  if (!('returnActions' in place)) return []
  const { success = [], fail = [] } = place.returnActions
  return [success, fail].map(actions => ({ eventType: 'reply', eventName: place.path, actions }))
}

const eventsAt = (node: ComponentNode): ActionEvent[] => [
  ...(modelOf(node.actionModel).actionData ?? []),
  ...(definitionFor(node)?.texts(node) ?? []).flatMap(eventsIn),
]

/** A check that breaks off keeps nobody from saving. It is told all the same: nobody knows what it would have found. */
export function checked<T>(name: string, node: ComponentNode | undefined, check: () => T): T | undefined {
  try {
    return check()
  } catch (error) {
    tellOdd(node, error)
    tellDesigner(`【${name}】的配置无法检查，请核对`, 'warning')
    return undefined
  }
}

/** The first thing that keeps the page from being saved, whether somebody has opened its panel or not. */
export function findFault({ designed, checks }: Workshop): Fault | undefined {
  const { page } = designed
  const parts = pageParts(page)
  const nodes = [...collectContainers(page.pageInfor), ...collectComponents(page.pageInfor)]
  for (const node of nodes) {
    const { uid } = node.compAttr
    const title = getLabelText(node.compAttr, node.title ?? node.compName)
    const fault = checked(title, node, () => {
      const message =
        definitionFor(node)?.check?.(node, page) ??
        conditionsFault(node.compAttr, title, parts) ??
        eventsFault(eventsAt(node), title, parts)
      return message ? { uid, message } : checks.get(uid)?.() === false && { uid }
    })
    if (fault) return fault
  }
  const message = checked('页面', undefined, () => eventsFault(allPageEvents(page), '页面', parts))
  return message ? { message } : undefined
}
