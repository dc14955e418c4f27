import { designerAPI, type DictEntry } from '@/api/lowcode'
import { postJson } from '@/commons/http/client'
import { sendOnce } from '@/commons/keeping/sendOnce'
import type { PageConfig } from '../../records/pages'
import { i18nApi } from '../../service/serviceCalls'
import { languageList, toCamelCase, toSnakeCase } from '../../values/textUtils'

/** A text in several languages, by the language keys of stored records. */
export type Texts = Record<string, string>

/** An entry of the dictionary with its texts. */
export interface Entry {
  key: string
  id: string
  texts: Texts
}

export const languageNames: Record<string, string> = {
  zhCn: '简体中文',
  zhHk: '繁体中文',
  en: '英语',
  fr: '法语',
  ru: '俄语',
  es: '西班牙语',
  ar: '阿拉伯语',
}

/** The languages of a page. By default all languages of the client. */
export const languagesOf = ({ i18nConfig }: Partial<PageConfig>): string[] =>
  i18nConfig?.length
    ? i18nConfig.map(({ languageCode }) => toCamelCase(languageCode))
    : languageList.filter(code => code !== 'zhHk')

const entryOf = ({ key, id, details }: DictEntry): Entry => ({
  key,
  id,
  texts: Object.fromEntries(details.map(({ code, content }) => [toCamelCase(code), content])),
})

export interface EntryQuery {
  page: number
  pageSize: number
  key?: string
  content?: string
  appId?: string
}

export async function listEntries(query: EntryQuery): Promise<{ entries: Entry[]; total: number }> {
  const { code, data } = await i18nApi.getDictEntryPage(query)
  if (code !== 0) throw new Error(`dictionary: ${code}`)
  const { items = [], recordCount = items.length } = data ?? {}
  return { entries: items.map(entryOf), total: recordCount }
}

/** The server also returns keys that only contain the search text. */
export const findEntry = async (key: string) =>
  (await listEntries({ page: 1, pageSize: 10, key })).entries.find(entry => entry.key === key)

/** All dictionary entries of an app, by key. */
export async function entriesOfApp(appId?: string): Promise<Map<string, Entry>> {
  const all = new Map<string, Entry>()
  const pageSize = 200
  for (let page = 1; ; page++) {
    const { entries } = await listEntries({ page, pageSize, appId })
    for (const entry of entries) all.set(entry.key, entry)
    if (entries.length < pageSize) return all
  }
}

/** Sections of the dictionary that are shared by the whole company. */
const sharedParts = ['errCode', 'flow', 'public']

/** Saves a new text with its translations. Undefined if the server refuses it. */
export async function createEntry(texts: Texts, appId = '', tag = 'page'): Promise<Entry | undefined> {
  const details = Object.entries(texts).map(([code, content]) => ({
    languageCode: toSnakeCase(code),
    content,
  }))
  const owner = sharedParts.includes(tag) ? '-1' : appId
  const { code, data } = await sendOnce(`dictionary/${owner}/${tag}`, { details }, params =>
    i18nApi.saveDictEntry({ appId: owner, tag, params }),
  )
  return code === 0 && data ? { ...data, texts } : undefined
}

const keysIn = (part: unknown) =>
  [...JSON.stringify(part ?? {}).matchAll(/"(?:i18nKey|d-[^"]*)":"([^"]+)"/g)].map(([, key]) => key)

/**
 * Tells the server which texts are no longer used after a deletion. Texts in saved copies are kept; the server keeps
 * those of other pages.
 */
export const releaseEntries = (part: unknown, copies?: unknown) => {
  const copied = new Set(keysIn(copies))
  const keys = keysIn(part).filter(key => !copied.has(key))
  if (!keys.length) return undefined
  return postJson(designerAPI.releasedTexts, { keys }).catch(error => console.log('dictionary:', error))
}
