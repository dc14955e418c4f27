import { jumpWay } from '../records/actions'
import type { Operation } from './operations'

/** Each `page/<subType>.ts` exports its action as default. */
const files = import.meta.glob<Operation<'setSystemAction'>>(['./page/*.ts', '!./page/*.test.ts'], {
  eager: true,
  import: 'default',
})

const leading = ['jumpPage', 'jumpLink', 'refresh', 'confirm']
/** Opens a page inside this one, so the member stays here. */
const staysHere = ({ params }: { params?: { jumpWay?: number } }) => params?.jumpWay === jumpWay.component

/** Runs a page action, such as open, close or validate. Only a failed validation stops the run. */
export default ((manage, action, ...run) => {
  const isLeading = manage.doer.isSilent || leading.includes(action.subType)
  if (isLeading && !staysHere(action) && !manage.mayLead()) return
  return files[`./page/${action.subType}.ts`]?.(manage, action, ...run)
}) satisfies Operation<'setSystemAction'>
