import { canvasAPI } from '@/api/canvas'
import { postJson, request } from '../http/client'
import { mergeLocaleMessage, type Messages } from './i18n'
import { pathWith } from '../http/pathWith'

interface KitOptions {
  lang?: string
  /** Called when the library is ready. */
  initTagCode?: (kit: TextsKit) => void
  clientType?: number
}

/** The i18n library of the engine: administrators' texts for their pages, by language. External libraries use these names. */
export class TextsKit {
  /** A cache of texts by page and language. */
  static cacheDictionary: [Record<string, Promise<Messages>>, Record<string, string>, string[]] = [{}, {}, []]
  static cacheTag: Record<string, string> = {}

  lang: string
  clientType: number

  constructor({ lang = 'zh_cn', initTagCode, clientType = 2 }: KitOptions = {}) {
    this.lang = lang
    this.clientType = clientType
    initTagCode?.(this)
  }

  /** The client loads its own texts. */
  async changeLang(code: string): Promise<Messages> {
    this.lang = code
    return {}
  }

  /** The texts of a home page, sub-site or configured page. */
  getDynamicTagDict(id: string): Promise<Messages> {
    const [pages] = TextsKit.cacheDictionary
    const cacheKey = `${id} ${this.lang}`
    pages[cacheKey] ??= request(pathWith(canvasAPI.dictionary, { id }), {
      params: { lang: this.lang, clientType: this.clientType },
    }).then(({ body }) => body)
    pages[cacheKey].catch(() => delete pages[cacheKey])
    return pages[cacheKey]
  }

  /** Saves new texts and returns their keys in the same order. */
  async newDicts(texts: readonly string[]): Promise<{ key: string }[]> {
    return (await postJson(canvasAPI.newTexts, { texts, lang: this.lang })).body
  }

  getTagDict = (tag: string) => this.getDynamicTagDict(tag)
  mergeLocaleMessage = mergeLocaleMessage
}
