import type { ActionEditor } from '../bindings/actionEditors'

/** Checks the page's fields; a faulty one stops the actions after it. */
export default {
  label: '校验页面规则',
  isPageAction: true,
  place: 60,
  designer: 'page-designer',
  row: () => import('./jumps/ValidateRow.vue'),
  modal: () => import('./jumps/ComponentSelect.vue'),
} satisfies ActionEditor<'setSystemAction'>
