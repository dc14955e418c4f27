import type { ActionEditor } from '../bindings/actionEditors'
import { findMissingSource, notFound } from '../bindings/pageParts'

/** Closes the page and returns values to the page that opened it. */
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
