import type { ActionEditor } from '../bindings/actionEditors'

/** Reloads the page. Not offered for events of the page itself, because that would be an endless loop. */
export default {
  label: '刷新当前页面',
  isPageAction: true,
  place: 30,
  designer: 'page-designer',
  ofComponentsOnly: true,
} satisfies ActionEditor<'setSystemAction'>
