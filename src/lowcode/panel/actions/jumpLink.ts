/*
 * Describes the link action for the panel. A new one starts with an empty address, which check
 * reports until it is filled in.
 */
import { jumpWay } from '../../records/actions'
import type { ActionEditor } from '../bindings/actionEditors'

/** Opens an address. */
export default {
  label: '跳转链接',
  isPageAction: true,
  place: 20,
  fresh: () => ({ params: { targetPage: '', jumpWay: jumpWay.here } }),
  row: () => import('./jumps/LinkRow.vue'),
  check: ({ params }) => (params?.targetPage ? undefined : '请填写链接'),
} satisfies ActionEditor<'setSystemAction'>
