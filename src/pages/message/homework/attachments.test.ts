/*
 * Checks how `contentOf` weighs a file name against the recorded type: rar wins over the record,
 * while for zip a recorded 1 wins over the extension's 0.
 */
import { expect, test } from 'vitest'
import type { WorkAttachment } from '@/api/homework'
import { contentOf } from './attachments'

test.each<[name: string, contentType: WorkAttachment['contentType'], content: number]>([
  ['notes.RAR', undefined, -1],
  ['notes.rar', 1, -1],
  ['library.pdf', undefined, 1],
  ['zipper.mp4', undefined, 4],
  ['templates.zip', undefined, 0],
  ['templates.zip', 1, 1],
  ['清单', undefined, 1],
])('%s (%s) holds %s', (name, contentType, content) => {
  expect(contentOf({ attachmentId: 'file', name, contentType })).toBe(content)
})
