import type { ActionEditor } from '../bindings/actionEditors'

/** Closes the page on which the action runs. */
export default {
  label: '关闭当前页面',
  isPageAction: true,
  place: 40,
  designer: 'page-designer',
} satisfies ActionEditor<'setSystemAction'>
