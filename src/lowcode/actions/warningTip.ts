import { tip } from '../service/words'
import type { Operation } from './operations'

/** Shows a short message. */
export default ((manage, { params }) => {
  const { content, contentI18n, duration = 2, ...look } = params
  if (manage.doer.isSilent) return
  tip(manage.textOf(content, contentI18n), { ...look, duration: duration * 1000 })
}) satisfies Operation<'warningTip'>
