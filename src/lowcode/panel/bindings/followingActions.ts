import type { ActionConfig, ActionEntry } from '../../records/actions'
import { editorOf } from './actionEditors'

/** The action lists nested in an action, for example those after a response. */
export const followingActions = (action: ActionConfig): ActionEntry[][] =>
  (editorOf(action)?.texts?.(action) ?? []).flatMap(place => {
    if ('actions' in place) return [place.actions ?? []]
    if ('returnActions' in place) return [place.returnActions.success ?? [], place.returnActions.fail ?? []]
    return []
  })
