/*
 * Checks that a known extension outweighs any other text in the path, and that without one the
 * whole path is searched.
 */
import { expect, test } from 'vitest'
import { fileKindOf } from './articleKinds'

test.each([
  ['default/M00/report-document.mp4', 'video'],
  ['/files/film-of-the-pdf-reader.mp4', 'video'],
  ['/files/Plan.DOCX?source=2&configId=1', 'word'],
  ['/files/table.html', 'sheet'],
  ['group1/xlsx-export/42', 'sheet'],
  ['/files/unknown', undefined],
  [undefined, undefined],
])('%s is a %s', (path, kind) => {
  expect(fileKindOf(path)).toBe(kind)
})
