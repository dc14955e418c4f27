/*
 * Feeds hand-built service replies to `chooseRecord` and checks which copy it shows or which
 * message it gives instead. The two tables separate these outcomes, and the last test covers what
 * the caller already knows about the file.
 */
import { expect, test } from 'vitest'
import { chooseRecord } from './chooseRecord'
import { previewTexts } from './texts'

/**
 * `source` is spread last, so a case can override the default ids. Without copies `convertList` is
 * empty, and the choice falls back to the source.
 */
const detail = (source: object, ...convertList: object[]) => [
  { attachmentDetail: { source: { id: 1, businessId: 1, ...source }, convertList } },
]

test.each([
  ['a plain file', [{ attachment: { id: '1', extention: 'zip', path: 'a' } }], 'a'],
  [
    'the mp4 copy before others',
    detail({ extention: 'mov' }, { extention: 'flv', path: 'f' }, { extention: 'mp4', path: 'm' }),
    'm',
  ],
  ['a PDF, which needs no conversion', detail({ extention: 'PDF', translateFlag: 0, path: 'p' }), 'p'],
  ['a record that says nothing of a conversion', detail({ extention: 'docx', path: 'd' }), 'd'],
])('shows %s', (_, reply, path) => {
  expect(chooseRecord(reply, {})).toMatchObject({ record: { path } })
})

// The flag '2' is text on purpose: it must count like the number 2. State 3 has no message of its
// own and gets the general one.
test.each([
  ['no record', [], previewTexts.getFileUrlFailed],
  ['no address', detail({ extention: 'pdf' }), previewTexts.getFileUrlFailed],
  ['waiting', detail({ extention: 'docx', translateFlag: 0, path: 'd' }), previewTexts.waitingForTrans],
  ['failed', detail({ extention: 'docx', translateFlag: '2', path: 'd' }), previewTexts.transFailed],
  ['running', detail({ extention: 'docx', translateFlag: 3, path: 'd' }), previewTexts.waitingForPreview],
])('says why nothing opens: %s', (_, reply, refusal) => {
  expect(chooseRecord(reply, {})).toMatchObject({ refusal })
})

test('what the holder knows of a file counts before what the service says', () => {
  const reply = detail({ extention: 'docx', translateFlag: 0, path: 'd', filename: 'stored' })
  // The caller's pdf lifts the need for a conversion; with the stored docx, flag 0 would refuse.
  expect(chooseRecord(reply, { extention: 'pdf', filename: 'plan.pdf' })).toMatchObject({
    record: { filename: 'plan.pdf' },
  })
})
