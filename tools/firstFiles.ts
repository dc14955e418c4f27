/*
 * Gives the first page a head start by putting a small inline script into the built HTML. At build
 * time the plugin finds, for each start page, the built files that its code needs beyond the
 * entry's own, and the file of each language's texts. These lists travel as JSON into the script,
 * which runs in the browser, picks the page by the address's hash, preloads its files and sends
 * its reads. The requests wait in `window.lkhAsked`, where the client can pick them up.
 */
import { resolve } from 'node:path'
import type { Plugin, Rolldown } from 'vite'
import { readAtOnce, startPages } from './startPages.ts'

interface First {
  pages: { name: string; address: string; files: string[]; reads: string[] }[]
  /** The file of each language. */
  texts: Record<string, string>
}

/** Runs in the document, before any other script. The client finds the answers by their addresses. */
function askFirst({ pages, texts }: First) {
  const place = location.hash.slice(1) || '/'
  // The patterns are tried in order and the first match wins. One must match whatever the hash
  // holds, as the result is taken apart unchecked.
  const { name, address: pattern, files, reads } = pages.find(({ address }) => RegExp(address).test(place))!
  const words = texts[localStorage.getItem('LanguageSelection') ?? ''] ?? texts.zh_cn!
  for (const href of [words, ...files])
    document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }))
  const asked: typeof window.lkhAsked = (window.lkhAsked = {})
  const ask = (read: string) => {
    const address = location.origin + read
    // Kept under the address without the time stamp, so that the client can look it up. Only the
    // request itself carries `_`: `/a` is asked as `/a?_=…`, and `/a?b=1` as `/a?b=1&_=…`.
    const request = (asked[address] = new XMLHttpRequest())
    request.open('GET', `${address}${address.includes('?') ? '&' : '?'}_=${Date.now()}`)
    request.timeout = 5000
    request.send()
  }
  for (const read of reads) ask(read.replace(':company', window.companyId))
  // The client knows by it whose answers these are.
  window.lkhAskedBy = document.cookie
  // With this set only the fixed reads above go out, not those kept in the browser's storage.
  if (window._app_url_temp_root) return
  // The first group of the page's pattern is the id, empty where it has none. With id 7 a kept
  // read `x/:id` is asked as `//x/7`.
  const [, id = ''] = RegExp(pattern).exec(place)!
  try {
    const kept: string[] = JSON.parse(localStorage.getItem('first_reads') || '{}')[name] || []
    for (const read of kept) ask(`//${read.replace(':id', id)}`)
  } catch (error) {
    console.log('first reads:', error)
  }
}

/** What the first page needs comes beside the client's entry script, not after it. */
export const firstFiles = (): Plugin => {
  let base = '/'
  return {
    name: 'first-files',
    configResolved: config => void (base = config.base),
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle, chunk: entry }) {
        // Without a bundle, as on the development server, there are no built files to name.
        if (!bundle) return html
        const chunks = Object.values(bundle).filter(file => file.type === 'chunk')
        const chunkOf = (module: string) => {
          const found = chunks.find(({ moduleIds }) => moduleIds.includes(module))
          if (!found) throw new Error(`No built file holds ${module}`)
          return found
        }
        /** The files that some need, themselves included. */
        function withImports(needed: Rolldown.OutputChunk[], found = new Set<string>()) {
          for (const { fileName, imports } of needed) {
            // `found` is shared by all the nested calls, so files that import each other in a
            // circle end here.
            if (found.has(fileName)) continue
            found.add(fileName)
            withImports(
              chunks.filter(file => imports.includes(file.fileName)),
              found,
            )
          }
          return found
        }
        // The entry and its imports load anyway, so they are taken out of each page's list.
        const atOnce = withImports([entry!])
        const pages = startPages.map(({ name, address, code, reads = [] }) => ({
          name,
          address,
          files: [...withImports(code.map(file => chunkOf(resolve('src', file))))]
            .filter(file => !atOnce.has(file))
            .map(file => base + file),
          reads: [`/${readAtOnce}`, ...reads.map(read => `//${read}`)],
        }))
        const texts: First['texts'] = {}
        for (const { facadeModuleId, fileName } of chunks) {
          // An id that ends in `virtual:texts/en` gives `en`; any other chunk gives nothing and is
          // passed over.
          const [, language] = facadeModuleId?.split('virtual:texts/') ?? []
          if (language) texts[language] = base + fileName
        }
        // The script falls back to `zh_cn` for an unknown language, so the build stops without it.
        if (!texts.zh_cn) throw new Error('No built file holds the texts')
        // The function goes in as its source text. It may therefore use only its argument and what
        // the browser has, no import or constant of this module.
        const script = `<script>(${askFirst})(${JSON.stringify({ pages, texts })})</script>`
        // Behind a style sheet it would wait for that.
        return html.replace('<script type="module"', module => `${script}\n    ${module}`)
      },
    },
  }
}
