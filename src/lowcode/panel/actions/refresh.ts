import type { ActionEditor } from '../bindings/actionEditors'

/** Loads the page anew. Among what the page does by itself, it would do so for ever. */
export default {
  label: '刷新当前页面',
  isPageAction: true,
  place: 30,
  designer: 'page-designer',
  ofComponentsOnly: true,
} satisfies ActionEditor<'setSystemAction'>
