/*
 * Uploads a five-byte text file with cloud storage off and on, then checks the returned record and
 * fetches the file back.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { serveClient } from '../../../tests/servedClient'
import { fileAddress } from '../addresses/files'
import { uploadFile } from './uploads'

let client: Awaited<ReturnType<typeof serveClient>>
beforeAll(async () => void (client = await serveClient()))
afterAll(() => client.platform.close())

it.each([false, true])('an uploaded file is kept and served again; cloud storage: %s', async isCloud => {
  client.platform.data.files.isCloud = isCloud
  client.store.commit('SYSTEM_SET_SETTING_DATA', { cloudFileOpenFlag: isCloud })
  const record = await uploadFile(new File(['Notes'], 'notes.txt', { type: 'text/plain' }))
  expect(record).toMatchObject({ filename: 'notes.txt', size: 5 })

  // With cloud storage on, the path carries a query, so `fileAddress` has to build a working
  // address from both forms.
  expect(record.path).toBe(`files/${record.id}.txt${isCloud ? '?source=2&configId=1' : ''}`)
  expect(await (await fetch(fileAddress(record.path))).text()).toBe('Notes')
})
