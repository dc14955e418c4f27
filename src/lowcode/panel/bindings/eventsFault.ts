import type { ActionConfig, ActionEvent } from '../../records/actions'
import { actionTypeLabels } from '../../records/actionTables'
import { editorOf, isBlock } from './actionEditors'
import { hasMissing, type PageParts } from './pageParts'

/** What keeps the events of a component from running, in words; nothing when they can. */
export function eventsFault(
  events: readonly ActionEvent[] = [],
  title: string,
  parts: PageParts,
): string | undefined {
  const check = (action: ActionConfig, eventName = '', prefix = '') => {
    const fault = editorOf(action)?.check?.(action, parts)
    const label = actionTypeLabels[action.type] ?? ''
    return fault && `【${title}】${eventName}${prefix}${label}：${fault}`
  }
  for (const { actions = [], eventName } of events) {
    let count = 0
    for (const entry of actions) {
      if (!isBlock(entry)) {
        const fault = check(entry, eventName)
        if (fault) return fault
        continue
      }
      count++
      if (hasMissing(entry.conditionGroup, parts)) return `请完善${title}【条件${count}】数据`
      for (const action of entry.actions as ActionConfig[]) {
        const fault = check(action, eventName, `【条件${entry.index ?? count}】`)
        if (fault) return fault
      }
    }
  }
  return undefined
}
