/*
 * Tests how stored paths become addresses and how pictures are chosen. The store is built once and
 * put behind `rootVm` by `setVm`, because the address functions read the company's settings from
 * there. Settings are committed again before each test, so a test may replace them.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { fixedModules } from '@/store'
import { createAppStore } from '@/store/createStore'
import * as files from './files'
import { setVm, type RootView } from '../rootView'

const store = createAppStore(fixedModules)
const server = { id: 'default', name: '', courseScormFileUrl: '', courseScormWebUrl: '' }
/**
 * Only the second base ends in a slash. The expected addresses therefore show that a missing slash
 * is added and an existing one is not doubled.
 */
const cloud = { cloudPreviewAddress: 'https://cloud/view', cloudCdnPreviewAddress: 'https://cdn/view/' }
const own = {
  resourceConfigs: [{ ...server, viewUrl: 'https://own/files', cdnViewUrl: 'https://cdn/files' }],
}

beforeEach(() => {
  setVm({ $store: store } as RootView)
  store.commit('SYSTEM_SET_SETTING_DATA', { ...cloud, ...own, cloudFileOpenFlag: true })
})

describe('the address of a stored file', () => {
  // The `source=` in the query selects cloud storage, and the query stays in the resulting
  // address.
  const cloudPath = 'a/b.png?source=2&configId=7'
  it.each([
    ['https://x/y.png', 'https://x/y.png', 'https://x/y.png'],
    ['/a/b.png', 'https://cdn/files/a/b.png', 'https://own/files/a/b.png'],
    [cloudPath, `https://cdn/view/${cloudPath}`, `https://cloud/view/${cloudPath}`],
  ])('%s', (path, address, fromOrigin) => {
    expect(files.getModuleCoverUrl(path, 'course')).toBe(address)
    expect(files.getModuleCoverUrlNotCDN(path, 'course')).toBe(fromOrigin)
  })

  it('is below the backend when the member has no resource address', () => {
    // Without settings `getResourceUrl` returns just "a/b.png". That is no full address, so
    // `storedAddress` falls back to `convertFileURL`.
    store.commit('SYSTEM_SET_SETTING_DATA', {})
    expect(files.getModuleCoverUrl('/a/b.png')).toBe(`${location.origin}/a/b.png`)
  })

  it('is in the cloud storage for what the cloud service describes, named or not', () => {
    // `handlerCloudUrl` splits off source 2 and configId 7, and `markedPath` joins them on again.
    // The bare path below has no mark; `getCloudFilePreUrl` selects the cloud for it.
    expect(files.getCloudFilePreUrl(files.handlerCloudUrl(cloudPath))).toBe(`https://cloud/view/${cloudPath}`)
    expect(files.getCloudFilePreUrl({ url: '/a/b.pdf' })).toBe('https://cloud/view/a/b.pdf')
  })
})

it('draws a default cover per kind', () => {
  expect(files.getCoverUrl('', 'live')).toBe(files.getCoverUrl('', 'gensee'))
  expect(files.getCoverUrl('', 'live')).not.toBe(files.getCoverUrl('', 'course'))
  expect(decodeURIComponent(files.getCoverUrl('', 'course'))).toContain('<path')
  expect(files.getCoverUrl('', 'cover_other')).toBe('')
  expect(files.getCoverUrl('', 'live', true)).toBe(`${location.origin}/app/wechat/covers/gensee.png`)
})

it('pictures files by code and extension', () => {
  const zip = files.getKnowledgeType(9)
  expect(files.getKnowledgeType(3)).not.toBe(zip)
  // Index 8 holds ZIP just as 9 does. The empty text, null and undefined parse to NaN, which finds
  // no label and falls back to ZIP.
  for (const other of [8, '', null, undefined]) expect(files.getKnowledgeType(other)).toBe(zip)
  expect(files.getTypeFile('xlsx')).toBe(files.getKnowledgeType(4))
  expect(files.getTypeFile('docx')).toBe(zip)
})

it('reads a base64 document', () => {
  expect([...files.convertDataURIToBinary(`data:application/pdf;base64,${btoa('%PDF')}`)]).toEqual([
    37, 80, 68, 70,
  ])
})
