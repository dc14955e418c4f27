import { claim, nextAct } from '../../page/claims'
import type { PageInterface } from '../../page/pageInterface'
import { valuePlace } from '../../page/places'

/** Notes who has ticked rows. Their ids and their records belong to one act. */
export function claimTicks(page: PageInterface, uid: string, doer = nextAct()) {
  for (const part of ['selectedRowKeys', 'selectedRows']) claim(page, doer, valuePlace(uid, part))
}
