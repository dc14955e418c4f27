import type { ActionEditor } from '../bindings/actionEditors'

/** Loads the page anew. */
export default {
  label: '刷新当前页面',
  isPageAction: true,
  place: 30,
  designer: 'page-designer',
} satisfies ActionEditor<'setSystemAction'>
