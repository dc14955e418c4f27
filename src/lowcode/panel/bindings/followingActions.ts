import type { ActionConfig, ActionEntry } from '../../records/actions'
import { editorOf } from './actionEditors'

/** The lists of actions that an action holds: those after an answer, a question or the end of a page. */
export const followingActions = (action: ActionConfig): ActionEntry[][] =>
  (editorOf(action)?.texts?.(action) ?? []).flatMap(place => {
    if ('actions' in place) return [place.actions ?? []]
    if ('returnActions' in place) return [place.returnActions.success ?? [], place.returnActions.fail ?? []]
    return []
  })
