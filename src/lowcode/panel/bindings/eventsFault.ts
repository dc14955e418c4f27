/*
 * Walks through the events depth first and stops at the first fault, whose message is passed up
 * unchanged. checkList and checkAction call each other: a block leads to its own list, an action
 * to the lists nested in it. Undefined means that nothing is incomplete.
 */
import type { ActionConfig, ActionEntry, ActionEvent } from '../../records/actions'
import { actionTitle, editorOf, isBlock } from './actionEditors'
import { followingActions } from './followingActions'
import { hasMissing, type PageParts } from './pageParts'

/** Returns an error message if an action of a component's events is incomplete. */
export function eventsFault(
  events: readonly ActionEvent[] = [],
  title: string,
  parts: PageParts,
): string | undefined {
  function checkAction(action: ActionConfig, place: string): string | undefined {
    const fault = editorOf(action)?.check?.(action, parts)
    if (fault) return `【${title}】${place}${actionTitle(action)}：${fault}`
    return firstOf(followingActions(action), actions => checkList(actions, place))
  }

  function checkList(entries: readonly ActionEntry[], place: string): string | undefined {
    // Counts only blocks, and starts afresh for each list: in a list of one action and two blocks,
    // the last block has the count 2.
    let count = 0
    return firstOf(entries, entry => {
      if (!isBlock(entry)) return checkAction(entry, place)
      count++
      if (hasMissing(entry.conditionGroup, parts)) return `请完善${title}【条件${count}】数据`
      return checkList(entry.actions, `${place}【条件${entry.index ?? count}】`)
    })
  }

  return firstOf(events, ({ actions = [], eventName = '' }) => checkList(actions, eventName))
}

function firstOf<T>(list: readonly T[], fault: (one: T) => string | undefined): string | undefined {
  for (const one of list) {
    const found = fault(one)
    if (found) return found
  }
  return undefined
}
