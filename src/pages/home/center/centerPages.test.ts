/*
 * Checks how lists of centre pages are filtered and sorted, for a member's roles and for a
 * preview. The fixtures pass through the real converters, so the JSON settings are parsed as well.
 */
import { expect, test } from 'vitest'
import { fromCanvas, fromPortal, fromReference, pagesFor, pagesForPreview } from './centerPages'

const page = (id: string, client: number | string, extraParam: object) =>
  fromCanvas({ id, client, layout: '{}', extraParam: JSON.stringify(extraParam) })
/**
 * Listed out of order on purpose. `hidden` has its client as text: `pagesFor` compares strictly
 * and drops it, while the preview turns '2' into 2.
 */
const pages = [
  page('leaders', 2, { identity: ['teacher', 'director'], pageSort: 3 }),
  page('all', 2, { identity: ['student'], pageSort: 1 }),
  page('lecturers', 2, { identity: ['lecturer'], pageSort: 2 }),
  page('hidden', '2', { identity: ['student'], hide: true }),
  page('computers', 1, { identity: ['student'] }),
  page('nobody', 2, {}),
]
const ids = (found: { id: string }[]) => found.map(({ id }) => id)

test('members see the pages of their roles, in their order; a preview shows every page for phones', () => {
  expect(ids(pagesFor(pages, {}))).toEqual(['all'])
  expect(ids(pagesFor(pages, { supervisor: true }))).toEqual(['all', 'leaders'])
  expect(ids(pagesFor(pages, { lecturer: true, classTeacher: true }))).toEqual([
    'all',
    'lecturers',
    'leaders',
  ])
  // `hidden` and `nobody` have no `pageSort`, so both count as 0 and keep their listed order.
  expect(ids(pagesForPreview(pages))).toEqual(['hidden', 'nobody', 'all', 'lecturers', 'leaders'])
})

test('of the portal’s template only the pages for phones count', () => {
  const portal = [0, 1].map(client => fromReference(fromPortal({ id: `portal-${client}`, client })))
  expect(ids(pagesForPreview(portal))).toEqual(['portal-1'])
})
