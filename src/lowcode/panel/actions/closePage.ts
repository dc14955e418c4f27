import type { ActionEditor } from '../bindings/actionEditors'

/** Closes the page that the action stands on. */
export default {
  label: '关闭当前页面',
  isPageAction: true,
  place: 40,
  designer: 'page-designer',
} satisfies ActionEditor<'setSystemAction'>
