import type { ActionEditor } from '../bindings/actionEditors'
import { findMissingSource, notFound } from '../bindings/pageParts'

/** Hands the page's values back to the one that opened it, and closes the page. */
export default {
  label: '回传页面数据',
  isPageAction: true,
  place: 50,
  designer: 'page-designer',
  row: () => import('./jumps/ReturnRow.vue'),
  check(_, parts) {
    const row = findMissingSource(parts.returnParams, parts)
    return row && `${String(row.code)}${notFound}`
  },
} satisfies ActionEditor<'setSystemAction'>
