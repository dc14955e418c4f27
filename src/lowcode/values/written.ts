import type { ActionEntry, ActionOf } from '../records/actions'
import { assignTypes, type Assignment, type ParamRow } from '../records/params'
import type { ValueRef } from '../records/references'

/** What an action can write: a value of the page, to which a sum only adds, or the state of a component. */
export type Target = (ParamRow & { isSum?: boolean }) | { view: string }

/** All assignments, including those with conditions. A new action stores an empty object instead of a list. */
export const rowsOf = (rows: readonly Assignment[] | object = []): ParamRow[] =>
  Array.isArray(rows)
    ? (rows as Assignment[]).flatMap(row =>
        'paramMaps' in row ? rowsOf(row.paramMaps) : row.code ? [row] : [],
      )
    : []

/** The target of a formula is also an input, as in "total = total + 1". */
export const isSum = ({ target, calculate }: ActionOf<'setCalculate'>['params']) =>
  Boolean(calculate?.refrenceVars?.some(({ code }) => String(code) === String(target)))

/** Everything that actions can write, also after a response. Conditions are ignored. */
export const targetsOf = (actions: readonly ActionEntry[] = []): Target[] =>
  actions.flatMap((action): Target[] => {
    if ('conditionGroup' in action) return targetsOf(action.actions)
    switch (action.type) {
      case 'setVal':
        return rowsOf(action.setConfig)
      case 'setCalculate':
        return action.params?.target?.length
          ? [{ code: action.params.target, isSum: isSum(action.params) }]
          : []
      case 'setView':
        return [{ view: action.target }]
      case 'setSystemAction':
        return action.bindCompUid ? [{ view: action.bindCompUid }] : []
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
/** It changes the current items of a list and doesn't replace them, so it overwrites nobody else's change. */
export const changesList = ({ assignType }: ParamRow) => listChanges.includes(assignType)
/** It builds on the current value. */
export const goesOn = (target: Exclude<Target, { view: string }>) =>
  changesList(target) || Boolean(target.isSum)
/** The value doesn't depend on a response. */
export const isFixed = ({ assignType }: ParamRow) =>
  assignType === assignTypes.fixed || assignType === assignTypes.empty

/** All parameters of a request. */
export const inputsOf = ({ inputParams }: Pick<ActionOf<'setInterface'>, 'inputParams'>): ParamRow[] =>
  Object.values(inputParams ?? {}).flatMap(rows => rows ?? [])

/** The references that a mapping reads. */
export const sourcesOf = (rows: readonly ParamRow[] = []): ValueRef[] =>
  rows.flatMap(({ assignType, rightValue, children }) => [
    ...(Array.isArray(rightValue) && assignType !== assignTypes.fixed ? [rightValue as ValueRef] : []),
    ...sourcesOf(children),
  ])
