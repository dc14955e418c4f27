import type { ActionOf } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'

/** Writes a value to the browser's console. */
export default {
  row: () => import('./calls/LogRow.vue'),
  check: ({ params }, { isMissing }) =>
    params?.target?.length && !isMissing(params.target) ? undefined : '请选择要打印的数据',
} satisfies ActionEditor<ActionOf<'setLog'>>
