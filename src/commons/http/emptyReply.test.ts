/*
 * Checks which loader `emptyReply` takes when its table cannot be imported: a write rejects
 * through `loadPart`, a read goes through `loadCode`.
 */
import { expect, test, vi } from 'vitest'
import { loadCode } from '../settings/lostCode'
import { emptyReply } from './emptyReply'

vi.mock('virtual:empty-replies', () => {
  throw new Error('Gone with an update')
})
// This `loadCode` ignores its loader, so the read never meets the failing import.
vi.mock('../settings/lostCode', () => ({
  loadCode: vi.fn(async () => ({ default: {} })),
  loadPart: (load: () => unknown) => load(),
}))

test('no save that has succeeded starts the client anew', async () => {
  await expect(emptyReply('feedback', false)).rejects.toThrow()
  expect(loadCode).not.toHaveBeenCalled()
  await emptyReply('feedback', true)
  expect(loadCode).toHaveBeenCalled()
})
