import { definitionFor } from '@/lowcode/panel/definitions'
import { eventsFault } from '@/lowcode/panel/bindings/eventsFault'
import { pageParts } from '@/lowcode/panel/bindings/pageParts'
import { guarded } from '@/lowcode/page/guarded'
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

const eventsAt = (node: ComponentNode): ActionEvent[] => [
  ...(modelOf(node.actionModel).actionData ?? []),
  ...(definitionFor(node)?.texts(node) ?? []).flatMap(place => ('events' in place ? place.events : [])),
]

/** The first thing that keeps the page from being saved, whether somebody has opened its panel or not. */
export function findFault({ designed, checks }: Workshop): Fault | undefined {
  const { page } = designed
  const parts = pageParts(page)
  const nodes = [...collectContainers(page.pageInfor), ...collectComponents(page.pageInfor)]
  for (const node of nodes) {
    const { uid } = node.compAttr
    const title = getLabelText(node.compAttr, node.title)
    const message = guarded(
      node,
      () => definitionFor(node)?.check?.(node, page) ?? eventsFault(eventsAt(node), title, parts),
    )
    if (message) return { uid, message }
    if (guarded(node, () => checks.get(uid)?.()) === false) return { uid }
  }
  const message = eventsFault(page.pageEvents, '页面', parts)
  return message ? { message } : undefined
}
