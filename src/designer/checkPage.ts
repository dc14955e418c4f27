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
  /** Undefined for an error of the page itself. */
  uid?: string
  /** Undefined if the check has already shown a message. */
  message?: string
}

/** The actions after a response are validated in the same way as those of an event. */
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

/** Runs a check. If it throws, the page can still be saved, but a warning is shown. */
export function checked<T>(name: string, node: ComponentNode | undefined, check: () => T): T | undefined {
  try {
    return check()
  } catch (error) {
    tellOdd(node, error)
    tellDesigner(`【${name}】的配置无法检查，请核对`, 'warning')
    return undefined
  }
}

/** Returns the first error that prevents saving. All components are checked, even if their panels were never opened. */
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
