import type { ActionOf, ActionType } from '../records/actions'
import type { EventManage, Run } from './EventManage'
import { setCalculate } from './setCalculate'
import { setCompEvent } from './setCompEvent'
import { setCustomCode } from './setCustomCode'
import { setImExport } from './setImExport'
import { setInterface } from './setInterface'
import { setLog } from './setLog'
import { setSystemAction } from './setSystemAction'
import { setVal } from './setVal'
import { setView } from './setView'
import { setWorkflow } from './setWorkflow'
import { setWorkfSubmit } from './setWorkfSubmit'
import { warningTip } from './warningTip'

/** Does what an action is configured to do. False stops the run. */
export type Operation<T extends ActionType> = (manage: EventManage, action: ActionOf<T>, run: Run) => unknown

/** Every action that events may run: a file each. Hover styles and page events are read by other means. */
export const operations: { [T in ActionType]?: Operation<T> } = {
  setVal,
  setView,
  setSystemAction,
  setInterface,
  setCustomCode,
  stopActions: () => false,
  setWorkflow,
  setWorkfSubmit,
  warningTip,
  setLog,
  setCalculate,
  setImExport,
  setCompEvent,
}
