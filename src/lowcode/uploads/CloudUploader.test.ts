/*
 * Runs the uploaders against a replaced file service that records each request and answers as the
 * test wants. `sent` is the shared state: `requests` is what was sent, `answer` makes the replies,
 * and `arrived` is what the server claims to have. Tests exchange `answer` to let a piece fail,
 * then call `upload` again and look at what is sent the second time.
 */
import { beforeEach, expect, test, vi } from 'vitest'

/**
 * Hoisted, because the factories of `vi.mock` run before the ordinary constants of a module exist.
 */
const sent = vi.hoisted(() => ({
  requests: [] as Record<string, any>[],
  arrived: [] as number[],
  answer: (_: Record<string, any>): unknown => [{ id: 'stored', path: 'a' }],
}))
vi.mock('../service/fileApi', () => {
  const take = (path: string) => async (piece: { query: FormData }) => {
    // Form data holds texts, so the tests expect '2' or '0' where the uploader has numbers.
    const form = Object.fromEntries(piece.query)
    const request = { path, ...form, text: await (form.file as File).text() }
    sent.requests.push(request)
    return sent.answer(request)
  }
  return {
    uploadToCloud: take('cloud'),
    uploadShard: take('own'),
    uploadIcon: take('icon'),
    uploadPageComp: take('package'),
    checkCloudFileKey: async () => sent.arrived,
    getShardedUploadFiles: async () => sent.arrived,
  }
})
vi.mock('../service/pageAddress', () => ({ currentCompanyId: () => 'company' }))

/**
 * Imported after the replacements are registered, so that the uploader receives them.
 */
const { CloudUploader, PageCompCloudUploader } = await import('./CloudUploader')

const stored = [{ id: 'stored', path: 'a' }]
const isLast = ({ fileOrder, partCount }: Record<string, any>) => Number(fileOrder) === partCount - 1
beforeEach(() => {
  // Pieces of 4 bytes keep the test files short: 9 bytes make 3 pieces.
  window.lkhPaaS = { fileCloudConfig: { current: { cutSize: 4 } } }
  sent.requests = []
  // Like the server that the uploader expects, only a whole file (flag 2) or the last piece is
  // answered with the stored file. `arrived` is not reset; it matters only to an uploader that has
  // already sent a piece itself.
  sent.answer = request => (Number(request.flag) === 2 || isLast(request) ? stored : {})
})
const texts = () => sent.requests.map(({ text }) => text)

test('a small file goes whole, a larger one piece after piece; the last reply names the stored file', async () => {
  const onUploaded = vi.fn()
  const small = new CloudUploader(new File(['abcd'], 'a.txt'), { isOpenCloud: true, onUploaded })
  await small.upload()
  expect(sent.requests).toMatchObject([{ path: 'cloud', flag: '2', partCount: '1', text: 'abcd' }])
  const large = new CloudUploader(new File(['abcdefghi'], 'b.txt'), { onUploaded })
  await large.upload()
  // Leaves out the request of the small file.
  const pieces = sent.requests.slice(1)
  expect(pieces).toMatchObject(
    ['abcd', 'efgh', 'i'].map((text, order) => ({
      path: 'own',
      flag: '0',
      text,
      fileOrder: String(order),
      partCount: '3',
      fileChunks: '3',
      fileSize: '9',
    })),
  )
  expect(large).toMatchObject({ uploadCode: 'success', fileData: stored[0] })
  expect(onUploaded).toHaveBeenCalledTimes(2)
})

test('another try sends the missing pieces alone', async () => {
  const uploader = new CloudUploader(new File(['abcdefghi'], 'lost.txt'))
  const { answer } = sent
  sent.answer = request => {
    // Piece 0 has arrived by then, and piece 2 is not tried after the error.
    if (request.fileOrder === '1') throw new Error('no line')
    return answer(request)
  }
  await uploader.upload()
  expect(uploader.uploadCode).toBe('failed')
  // The server now confirms piece 0. It is skipped because the uploader also remembers sending it;
  // either one alone would not be enough.
  Object.assign(sent, { answer, arrived: [0], requests: [] })
  await uploader.upload()
  expect(texts()).toEqual(['efgh', 'i'])
  expect(uploader.uploadCode).toBe('success')
})

test('pieces of another version with the same key are never taken for its own', async () => {
  // The key covers the first bytes, the name and the size.
  const beginning = 'x'.repeat(2048)
  // The first piece is the same in both files, and only the second one, 'one' or 'two', differs.
  window.lkhPaaS!.fileCloudConfig!.current!.cutSize = 2048
  const [one, other] = ['one', 'two'].map(end => new CloudUploader(new File([beginning, end], 'plan.txt')))
  const { answer } = sent
  sent.answer = request => {
    if (request.fileOrder === '1') throw new Error('no line')
    return answer(request)
  }
  // The shared key makes the uploads run one after the other, so `other` is the last sender when
  // `one` tries again.
  await Promise.all([one!.upload(), other!.upload()])
  expect(one!.uniqueKey).toBe(other!.uniqueKey)
  Object.assign(sent, { answer, arrived: [0], requests: [] })
  await one!.upload()
  // Although the server reports piece 0, `one` sends it again, since another upload has used the
  // key in between.
  expect(texts()).toEqual([beginning, 'one'])
})

test('a reply that names no file is a failure, and nobody hears of a cancelled upload', async () => {
  sent.answer = () => ({ message: 'no' })
  const refused = new CloudUploader(new File(['a'], 'c.txt'))
  await refused.upload()
  expect(refused.state).toBe('failed')
  const onUploaded = vi.fn()
  const cancelled = new CloudUploader(new File(['a'], 'd.txt'), { onUploaded })
  // Not awaited yet, so that `cancel` comes while the upload is still running. The promise then
  // ends without an error.
  const end = cancelled.upload()
  cancelled.cancel()
  await end
  expect(onUploaded).not.toHaveBeenCalled()
})

test('a package is known by its application, whatever the file is called', async () => {
  await new PageCompCloudUploader(new File(['a'], 'my comp.zip'), { appId: 'books' }).upload()
  // The name comes from `appId`, and 'my comp.zip' is not sent.
  expect(sent.requests).toMatchObject([{ path: 'package', fileName: 'books.zip' }])
})
