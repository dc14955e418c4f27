import type { Platform } from '..'
import { demoPage } from '../core/page'
import { agreements } from '../data/agreements'

/** Pages that lie beside the client on its site. */
export function sharePages({ get }: Platform) {
  for (const [name, languages] of Object.entries(agreements)) {
    get(`app/share/${name}`, ({ headers }) => {
      const isChinese = headers['accept-language']?.startsWith('zh') ?? true
      const { title, sections } = isChinese ? languages.zh : languages.en
      const body = sections.map(([heading, text]) => `<article><b>${heading}</b><br>${text}</article>`)
      return demoPage(title, body.join(''))
    })
  }
}
