import type { ActionEditor } from '../bindings/actionEditors'

/** Validates the page's fields. If one is invalid, the following actions do not run. */
export default {
  label: '校验页面规则',
  isPageAction: true,
  place: 60,
  designer: 'page-designer',
  row: () => import('./jumps/ValidateRow.vue'),
  modal: () => import('./jumps/ComponentSelect.vue'),
} satisfies ActionEditor<'setSystemAction'>
