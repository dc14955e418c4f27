/*
 * Calls shareStorage while the global object is still empty, assigns both storage configurations
 * afterwards, and then expects each file address to come from the shared or the company's own
 * storage.
 */
import { expect, test, vi } from 'vitest'
import { getCloudFileUrl, getScopeFileUrl, getStandardFileUrl } from '../service/fileUrl'
import { shareStorage } from './shareStorage'

const storage = (address: string) => ({ storageType: 1, purposeType: 1, viewUrl: `http://${address}.test/` })
/**
 * Vitest moves vi.mock above the other declarations, so this object must be hoisted too. The test
 * later fills the same object that the mock returns.
 */
const global = vi.hoisted(() => ({}) as Record<string, unknown>)
vi.mock(import('@/commons/rootView'), () => ({ rootVm: { global } as never }))

test('the storage that all companies share is told from the company’s own, whenever the settings come', () => {
  shareStorage()
  global.cloudFileConfig = { companyId: 'bailing', configs: { 7: storage('own') } }
  global.standardFileConfig = { configs: { 1: storage('shared') } }
  expect(getScopeFileUrl('kit/books?scopeType=1')).toBe('http://shared.test/kit/books')
  expect(getScopeFileUrl('other/books?scopeType=0')).toBe('http://own.test/bailing/books')
  expect(getStandardFileUrl('icons/a.svg?standard=1')).toBe('http://shared.test/icons/a.svg')
  expect(getCloudFileUrl({ path: 'a.png', configId: 1 })).toBe('http://shared.test/a.png')
})
