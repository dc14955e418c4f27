import type { ActionConfig, ActionEntry, ConfirmParams, JumpParams } from '../../records/actions'

const lists = (...given: (ActionEntry[] | undefined)[]) => given.filter(list => list !== undefined)

/** The lists of actions that an action holds: those after an answer, a question or the end of a page. */
export function followingActions(action: ActionConfig): ActionEntry[][] {
  if (action.type === 'setInterface') return lists(action.returnActions?.success, action.returnActions?.fail)
  if (action.type === 'setCustomPageEvent') return lists(action.params.actions)
  if (action.type !== 'setSystemAction') return []
  if (action.subType === 'confirm') {
    const { ok, cancel } = action.params as ConfirmParams
    return lists(ok?.actions, cancel?.actions)
  }
  const { targetPage } = (action.params ?? {}) as Partial<JumpParams>
  return typeof targetPage === 'object' ? lists(targetPage.returnActions, targetPage.userReturnActions) : []
}
