import type { Plugin } from 'vite'

/** Pages that people start with, by their address: the texts that they need, and the chunks that draw them. */
const pages: [address: string, files: string[]][] = [
  ['^/login', ['first', 'login']],
  ['^/home/?([?]|$)', ['first', 'blocks', 'home']],
  ['^/study/course/detail/', ['whole', 'blocks', 'course', 'more-blocks']],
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
  const files = pages.find(([pattern]) => new RegExp(pattern).test(start))?.[1] ?? []
  const language = texts[localStorage.getItem('LanguageSelection') ?? ''] ?? texts.zh_cn!
  for (const file of files) {
    const link = { rel: 'modulepreload', href: language[file] ?? file }
    document.head.append(Object.assign(document.createElement('link'), link))
  }
}

/** Texts and code of the first page come beside the client's entry script, not after it. */
export const firstFiles = (): Plugin => {
  let base = '/'
  return {
    name: 'first-files',
    configResolved: config => void (base = config.base),
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle }) {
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
        const script = `<script>(${preload})(${JSON.stringify({ pages: files, texts })})</script>`
        // Behind a style sheet it would wait for that.
        return html.replace('<script type="module"', entry => `${script}\n    ${entry}`)
      },
    },
  }
}
