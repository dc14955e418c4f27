import type { ActionEntry } from '../records/actions'
import { assignTypes, type Assignment, type ParamRow } from '../records/params'
import type { ValueRef } from '../records/references'

/** Something that an action may write: a value of the page, or how a component stands. */
export type Target = ParamRow | { view: string }

/** Assignments, with those that stand under conditions. A new action has an empty record in their place. */
export const rowsOf = (rows: readonly Assignment[] | object = []): ParamRow[] =>
  Array.isArray(rows)
    ? (rows as Assignment[]).flatMap(row =>
        'paramMaps' in row ? rowsOf(row.paramMaps) : row.code ? [row] : [],
      )
    : []

/** What actions and those behind their answers may write, whatever their conditions say. */
export const targetsOf = (actions: readonly ActionEntry[] = []): Target[] =>
  actions.flatMap((action): Target[] => {
    if ('conditionGroup' in action) return targetsOf(action.actions)
    switch (action.type) {
      case 'setVal':
        return rowsOf(action.setConfig)
      case 'setCalculate':
        return action.params?.target?.length ? [{ code: action.params.target }] : []
      case 'setView':
        return [{ view: action.target }]
      case 'setInterface': {
        const { success, fail } = action.returnActions ?? {}
        return [...rowsOf(action.outputParams), ...targetsOf(success), ...targetsOf(fail)]
      }
      default:
        return []
    }
  })

const listChanges: readonly unknown[] = [
  assignTypes.listBefore,
  assignTypes.childrenBefore,
  assignTypes.updateItems,
  assignTypes.deleteItems,
]
/** It goes by what a list holds by then, and so takes nothing away from others who write there. */
export const changesList = ({ assignType }: ParamRow) => listChanges.includes(assignType)
export const addsToList = ({ assignType }: ParamRow) =>
  assignType === assignTypes.listBefore || assignType === assignTypes.childrenBefore
/** It is known without an answer. */
export const isFixed = ({ assignType }: ParamRow) =>
  assignType === assignTypes.fixed || assignType === assignTypes.empty

/** The references that a mapping takes its values from. */
export const sourcesOf = (rows: readonly ParamRow[] = []): ValueRef[] =>
  rows.flatMap(({ assignType, rightValue, children }) => [
    ...(Array.isArray(rightValue) && assignType !== assignTypes.fixed ? [rightValue as ValueRef] : []),
    ...sourcesOf(children),
  ])
