import { tip } from '../service/words'
import type { Operation } from './operations'

/** Tells the member something for a moment. */
export default ((manage, { params }) => {
  const { content, contentI18n, duration = 2, ...look } = params
  if (manage.doer.isSilent) return
  tip(manage.textOf(content, contentI18n), { ...look, duration: duration * 1000 })
}) satisfies Operation<'warningTip'>
