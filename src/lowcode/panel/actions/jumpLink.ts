import type { ActionOf } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'

/** Opens an address. */
export default {
  row: () => import('./jumps/LinkRow.vue'),
  check: ({ params }) => (params?.targetPage ? undefined : '请填写链接'),
} satisfies ActionEditor<ActionOf<'setSystemAction'>>
