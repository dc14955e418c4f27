import { lowcodeAPI } from '@/api/lowcode'
import { convertFileURL } from '@/commons/addresses/addresses'
import { request } from '@/commons/http/client'
import { mergeLocaleMessage, storedLanguage, type Messages } from '@/commons/texts/i18n'
import { within } from '@/commons/utils/calls'
import { lkhPaaS } from '../window'

const files = new Map<string, Promise<Messages>>()

export async function fetchJsonFile(url: string): Promise<Messages> {
  const response = await fetch(`${convertFileURL(url)}?_=${Date.now()}`)
  if (!response.ok) throw new Error(String(response.status))
  const text = await response.text()
  return text ? JSON.parse(text) : {}
}

/** Loads a translation file once. After a failure, the next page tries again. */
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

const commonTag = 'APAAS_PLATEFORM_COMMON'

/**
 * The translations of a company's pages. Shared files are requested at once, those of an app when its id is known.
 * Chinese pages don't wait for them, as the configuration contains the Chinese texts.
 */
export function pageTexts(companyId: string) {
  const code = storedLanguage()
  const ofCompany = (name: string) =>
    textFile(lowcodeAPI.textFile, { companyId, code, tagCode: `${companyId}_${name}` })
  const shared = [
    ofCompany('errCode'),
    ofCompany('public'),
    textFile(lowcodeAPI.commonTextFile, { code, tagCode: commonTag }),
  ]
  return {
    async load(appId = '') {
      const merged = Promise.all([ofCompany(`${appId}_page`), ...shared]).then(files => {
        // Later files override earlier ones.
        mergeLocaleMessage(code, Object.assign({}, ...files))
        lkhPaaS().i18nLoaded = code
      })
      // After one second the page is shown. Texts that arrive later are updated.
      if (code !== 'zh_cn') await within(merged, 1000)
    },
  }
}
