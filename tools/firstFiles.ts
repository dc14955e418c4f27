import { runnerImport, type Plugin } from 'vite'

/** Pages that people start with, by their address: the texts that they need, and the chunks that draw them. */
const pages: [address: string, files: string[]][] = [
  ['^/login', ['first']],
  ['^/home/?([?]|$)', ['first', 'blocks', 'home']],
  ['^/study/course/detail/', ['whole', 'blocks', 'course', 'more-blocks']],
  ['', ['whole', 'blocks']],
]

interface Files {
  pages: typeof pages
  /** By language and part. */
  texts: Record<string, Record<string, string>>
}

/** Runs in the document, before any other script. */
function preload({ pages, texts }: Files) {
  const address = location.hash.slice(1)
  const start = address.length > 1 ? address : '/home'
  const [, files] = pages.find(([pattern]) => new RegExp(pattern).test(start))!
  const language = texts[localStorage.getItem('LanguageSelection') ?? ''] ?? texts.zh_cn!
  for (const file of files) {
    const link = { rel: 'modulepreload', href: language[file] ?? file }
    document.head.append(Object.assign(document.createElement('link'), link))
  }
}

/** The client finds the answers by their addresses, when it asks for the same. */
function askFirst(pages: [page: string, reads: string[]][]) {
  const [, reads = []] = pages.find(([pattern]) => new RegExp(pattern).test(location.hash)) ?? []
  const asked: typeof window.lkhAsked = (window.lkhAsked = {})
  for (const read of reads) {
    const address = location.origin + read.replace(':company', window.companyId)
    const request = (asked[address] = new XMLHttpRequest())
    request.open('GET', `${address}${address.includes('?') ? '&' : '?'}_=${Date.now()}`)
    request.timeout = 5000
    request.send()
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
      async handler(html, { bundle }) {
        if (!bundle) return html
        const texts: Files['texts'] = {}
        const chunks: Record<string, string> = {}
        for (const file of Object.values(bundle)) {
          if (file.type !== 'chunk') continue
          const address = base + file.fileName
          const [, language, part] = /virtual:texts\/(\w+)\/?(\w*)$/.exec(file.facadeModuleId ?? '') ?? []
          if (language) (texts[language] ??= {})[part || 'whole'] = address
          else chunks[file.name] ??= address
        }
        const files = pages.map(([address, names]) => [address, names.map(name => chunks[name] ?? name)])
        const { module } =
          await runnerImport<typeof import('../src/api/firstReads')>('./src/api/firstReads.ts')
        const steps = [
          `(${preload})(${JSON.stringify({ pages: files, texts })})`,
          `(${askFirst})(${JSON.stringify(module.firstReads)})`,
        ]
        const script = `<script>${steps.join(';')}</script>`
        // Behind a style sheet it would wait for that.
        return html.replace('<script type="module"', entry => `${script}\n    ${entry}`)
      },
    },
  }
}
