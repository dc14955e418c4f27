/*
 * Pins down how an edited package becomes what is sent to store or publish it, how an uploaded
 * file becomes an attachment, and which lack is told. The cases spread their own fields over one
 * empty package from the store, so they lean on its defaults, such as an empty attachment list for
 * `sequence: 1`.
 */
import { expect, test } from 'vitest'
import { learningPackageState } from '@/store/study/learningPackage'
import { attachmentOf, lackOf, publishedForm, savedForm } from './packageForm'

const { learningPackage: fresh } = learningPackageState()
const course = { businessId: 'course-1', businessName: '课', businessType: 1, isRequired: 1 }
const audience = [{ joinType: '5', joinId: 'member-1', joinName: '林', organizationName: '部' }]

// Endings count whatever their case. 'pdf' has no dot, so it is a name without an ending and falls
// to the last kind.
test.each([
  ['lesson.MP4', 6, 4],
  ['doctor.mp4', 6, 4],
  ['notes.zip', 4, 10],
  ['readme.md', 10, 10],
  ['pdf', 10, 10],
  ['a.docx', 1, 1],
])('%s is an attachment of type %i, content %i', (filename, attachmentType, contentType) =>
  expect(attachmentOf({ id: 'file-1', filename }, fresh)).toEqual({
    name: filename,
    pushId: '',
    attachmentId: 'file-1',
    attachmentType,
    contentType,
    sequence: 1,
  }),
)

test('a saved package travels with its lists as text, empty ones as none', () => {
  const picked = { id: 'subject-1', name: '专题', businessType: 2, isRequired: true }
  const form = savedForm({ ...fresh, name: '包', pushObjects: [course, picked] }, [])
  expect(form).toMatchObject({ name: '包', attachments: '', audienceItems: '' })
  expect(JSON.parse(form.pushObjects)).toMatchObject([
    { businessId: 'course-1', businessName: '课', sequence: 1 },
    { businessId: 'subject-1', businessName: '专题', isRequired: true, sequence: 2 },
  ])
})

test('a published one says of its audience who they are, and no more', () => {
  const form = publishedForm({ ...fresh, pushObjects: [{ ...course, isRequired: true }] }, audience)
  expect(form.attachments).toBe('[]')
  expect(JSON.parse(form.pushObjects)[0].isRequired).toBe(1)
  expect(JSON.parse(form.audienceItems)).toEqual([{ joinType: '5', joinId: 'member-1', joinName: '林' }])
})

const now = 1000
// Each row mends what the row before lacked: items, then a required one, then time. An end equal
// to now is already too late; 1001 passes.
test.each([
  [{}, 'lkh.102299'],
  [{ pushObjects: [{ ...course, isRequired: 0 }] }, 'lkh.102354'],
  [{ pushObjects: [course], finishTime: now }, 'lkh.102356'],
  [{ pushObjects: [course], finishTime: now + 1 }, undefined],
])('what %j lacks', (fields, key) =>
  expect(lackOf({ ...fresh, name: '包', ...fields }, audience, now)).toBe(key),
)
