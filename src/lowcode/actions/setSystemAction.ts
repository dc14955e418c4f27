import type { ActionOf } from '../records/actions'
import type { EventManage } from './EventManage'
import type { Operation } from './operations'
import { confirm } from './page/confirm'
import { jumpLink, jumpPage } from './page/jump'
import { closePage, setReturn } from './page/leave'
import { validate } from './page/validate'

type PageAction = (manage: EventManage, action: ActionOf<'setSystemAction'>) => unknown

const pageActions: Record<string, PageAction> = {
  jumpPage,
  /** The same into a nested page. */
  insertPage: jumpPage,
  jumpLink,
  refresh: () => location.reload(),
  closePage,
  setReturn,
  validate,
  confirm,
}

/** Opens, leaves, checks or asks something on the page. Only a failed check stops the run. */
export const setSystemAction: Operation<'setSystemAction'> = (manage, action) =>
  pageActions[action.subType]?.(manage, action)
