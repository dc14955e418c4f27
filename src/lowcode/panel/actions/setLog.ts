/*
 * Describes the logging action, which needs a reference to the value to print.
 */
import type { ActionEditor } from '../bindings/actionEditors'

/** Logs a value in the browser's console. */
export default {
  label: '打印日志',
  title: () => '日志打印',
  place: 80,
  fresh: () => ({ params: { target: [], sign: '' } }),
  row: () => import('./calls/LogRow.vue'),
  // An empty reference and one whose value no longer exists give the same message.
  check: ({ params }, { isMissing }) =>
    params?.target?.length && !isMissing(params.target) ? undefined : '请选择要打印的数据',
} satisfies ActionEditor<'setLog'>
