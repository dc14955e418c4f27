import { jumpWay } from '../records/actions'
import type { Operation } from './operations'

/** `page/<subType>.ts` exports as its default what it does. */
const files = import.meta.glob<Operation<'setSystemAction'>>(['./page/*.ts', '!./page/*.test.ts'], {
  eager: true,
  import: 'default',
})

const leading = ['jumpPage', 'jumpLink', 'refresh', 'confirm']
/** Only into another part of the page. */
const staysHere = ({ params }: { params?: { jumpWay?: number } }) => params?.jumpWay === jumpWay.component

/** Opens, leaves, checks or asks something on the page. Only a failed check stops the run. */
export default ((manage, action, ...run) => {
  const isLeading = manage.doer.isSilent || leading.includes(action.subType)
  if (isLeading && !staysHere(action) && !manage.mayLead()) return
  return files[`./page/${action.subType}.ts`]?.(manage, action, ...run)
}) satisfies Operation<'setSystemAction'>
