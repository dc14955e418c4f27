/*
 * Keeps texts in several languages and hands them to pages as plain objects from key to content,
 * one per part and language. The text file request answers with an address only; the route behind
 * that address builds the object from the table when it is called. Translations are sought in the
 * stored entries first and then in the client's locale files. Entries that pages no longer name
 * are removed on request.
 */
import { createHash } from 'node:crypto'
import { readdirSync, readFileSync } from 'node:fs'
import type { Platform } from '../../types'
import { canvasAPI } from '../../../src/api/canvas'
import { dictionaryAPI } from '../../../src/api/designing'
import { designerAPI, lowcodeAPI, type DictEntry } from '../../../src/api/lowcode'
import { below } from '../../../src/api/service'
import { fromText, pageOf } from '../../core/exchange'
import type { StoredEntry } from '../../data/lowcode/texts'
import { mayDesign } from './designer'
import { done } from './replies'

type Details = DictEntry['details']
/**
 * The address given out and the route that answers it are both built from this path, so they stay
 * in step.
 */
const textPath = 'files/page-texts'
/**
 * For these tags the tag alone names the part; other entries need their app's id before it.
 */
const sharedParts = ['public', 'errCode', 'flow']

const contentIn = ({ details }: DictEntry, language: string) =>
  details.find(({ code }) => code === language)?.content

/** The client's own texts, by their Chinese words. */
let catalogue: Map<string, Details> | undefined
/**
 * Each locale file maps names to objects of language and content, which become details here. Where
 * two texts share the same Chinese words, the later one wins in the map.
 */
function readCatalogue() {
  const folder = new URL('../../../src/locales/', import.meta.url)
  const files = readdirSync(folder).filter(name => name.endsWith('.json'))
  const texts = files.flatMap(name =>
    Object.values(JSON.parse(readFileSync(new URL(name, folder), 'utf8')) as Record<string, object>),
  )
  return new Map(
    texts.map(text => {
      const details = Object.entries(text).map(([code, content]) => ({ code, content: String(content) }))
      return [details.find(({ code }) => code === 'zh_cn')?.content ?? '', details] as const
    }),
  )
}

/** The company's texts in all their languages, and the files that pages read them from. */
export function dictionary({ get, post, data }: Platform) {
  const { dictionary: entries, pages } = data

  get(below('gwapi/v1', dictionaryAPI.texts), exchange => {
    mayDesign(exchange)
    const { key = '', content = '', appId, tag } = exchange.query
    // The content may match in any language, and an entry without details is not found even by an
    // empty search. Sorting moves an exact key to the front, so a search for a.b shows a.b before
    // a.b.c, and leaves the rest in order.
    const found = entries
      .all()
      .filter(
        entry =>
          entry.key.includes(key) &&
          (!appId || entry.appId === appId) &&
          (!tag || entry.tag === tag) &&
          entry.details.some(detail => detail.content.includes(content)),
      )
      .sort((one, other) => Number(other.key === key) - Number(one.key === key))
    return done(pageOf(found, exchange.query))
  })

  post(below('gwapi/v1', dictionaryAPI.translate), exchange => {
    mayDesign(exchange)
    const words = Object.values(exchange.form).map(String)
    // The files are read at the first translation and then kept, so later changes to them show
    // after a restart.
    catalogue ??= readCatalogue()
    // Words that neither source knows get an empty list, not a failure.
    const translate = (text: string) =>
      entries.all().find(entry => contentIn(entry, 'zh_cn') === text)?.details ?? catalogue!.get(text) ?? []
    return done(Object.fromEntries(words.map(text => [text, translate(text)])))
  })

  post(below('gwapi/v1', dictionaryAPI.newText), exchange => {
    mayDesign(exchange)
    const { appId = '', tag = '' } = exchange.params
    const details = exchange.form.details as unknown as { languageCode: string; content: string }[]
    // The key contains the id that insert returns, so the entry is stored with an empty key and
    // named afterwards. Languages left blank are not stored.
    const { id } = entries.insert({
      appId,
      tag,
      key: '',
      details: details
        .filter(({ content }) => content)
        .map(({ languageCode: code, content }) => ({ code, content })),
    })
    const entry = entries.require(id)
    entry.key = `lkh.page.${id}`
    return done({ id, key: entry.key })
  })

  /** Texts without a translation yet, which belong to no app. The same words stand there once. */
  post(canvasAPI.newTexts, ({ form }) =>
    fromText<string[]>(form.texts, []).map(text => {
      // The key is derived from the words, so equal texts lead to the same entry. The md5 serves
      // just as a short name.
      const key = `site.text.${createHash('md5').update(text).digest('hex')}`
      const details = [{ code: 'zh_cn', content: text }]
      return { key: entries.once({ key }, { key, appId: '-1', tag: 'public', details }).key }
    }),
  )

  /** A text goes only when no saved page names it any more. */
  post(designerAPI.releasedTexts, exchange => {
    mayDesign(exchange)
    // Keys are sought with their quotation marks, so lkh.page.1 is not taken as used because a
    // page names lkh.page.12.
    const saved = JSON.stringify(pages.all())
    for (const key of fromText<string[]>(exchange.form.keys, []))
      if (!saved.includes(JSON.stringify(key)))
        for (const { id } of entries.where({ key })) entries.remove(id)
  })

  get(lowcodeAPI.textFile, ({ query: { tagCode = '', code } }) => {
    // Everything up to the first underscore is cut off, so x_12_menu asks for part 12_menu.
    // Without an underscore, indexOf gives -1 and the whole text stays.
    const part = tagCode.slice(tagCode.indexOf('_') + 1)
    return { url: `/${textPath}/${encodeURIComponent(part)}/${code}` }
  })
  get(lowcodeAPI.commonTextFile, () => ({}))
  get(`${textPath}/:part/:language`, ({ params: { part = '', language = '' } }) => {
    const isInPart = ({ appId, tag }: StoredEntry) =>
      sharedParts.includes(tag) ? tag === part : `${appId}_${tag}` === part
    return Object.fromEntries(
      entries
        .all()
        .filter(isInPart)
        .flatMap(entry => {
          // A text that lacks this language is left out of the answer, while an empty one is kept.
          const content = contentIn(entry, language)
          return content === undefined ? [] : [[entry.key, content]]
        }),
    )
  })
}
