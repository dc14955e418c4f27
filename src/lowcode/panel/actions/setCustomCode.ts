import type { ActionOf } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'

/** Runs a function of the page's script. */
export default {
  row: () => import('./calls/CodeRow.vue'),
  check({ event }, { functions }) {
    const name = event?.actionData[0]?.actions[0]?.actionFunc
    if (!name) return '请选择方法'
    return functions.includes(name) ? undefined : `方法${name}已被删除`
  },
} satisfies ActionEditor<ActionOf<'setCustomCode'>>
