import { lowcodeAPI } from '@/api/lowcode'
import { convertFileURL } from '@/commons/addresses/addresses'
import { request } from '@/commons/http/client'
import { mergeLocaleMessage, storedLanguage, type Messages } from '@/commons/texts/i18n'
import { lkhPaaS } from '../window'

const files = new Map<string, Promise<Messages>>()

export async function fetchJsonFile(url: string): Promise<Messages> {
  const response = await fetch(`${convertFileURL(url)}?_=${Date.now()}`)
  if (!response.ok) throw new Error(String(response.status))
  const text = await response.text()
  return text ? JSON.parse(text) : {}
}

/** One file of translated texts, asked for once. A failed one is asked for again by the next page. */
function textFile(path: string, params: Record<string, string>): Promise<Messages> {
  const key = JSON.stringify(params)
  const file =
    files.get(key) ??
    request<{ url?: string }>(path, { params }).then(({ body }) => (body?.url ? fetchJsonFile(body.url) : {}))
  files.set(key, file)
  return file.catch(error => {
    files.delete(key)
    console.log('page texts:', error)
    return {}
  })
}

const commonTag = 'APAAS_PLATFORM_COMMON'

/**
 * The texts of a company's pages. Those that all its pages share are asked for at once, those of an app as soon as it is
 * known. Who reads Chinese needs none: the pages' records hold it.
 */
export function pageTexts(companyId: string) {
  const code = storedLanguage()
  if (code === 'zh_cn') return { load: async () => undefined }
  const ofCompany = (name: string) =>
    textFile(lowcodeAPI.textFile, { companyId, code, tagCode: `${companyId}_${name}` })
  const shared = [
    ofCompany('errCode'),
    ofCompany('public'),
    textFile(lowcodeAPI.commonTextFile, { code, tagCode: commonTag }),
  ]
  return {
    async load(appId = '') {
      // A later file has the last word.
      for (const texts of await Promise.all([ofCompany(`${appId}_page`), ...shared]))
        mergeLocaleMessage(code, texts)
      lkhPaaS().i18nLoaded = code
    },
  }
}
