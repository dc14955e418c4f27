import { readdirSync, readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import type { Plugin } from 'vite'

const folder = 'src/locales'
const prefix = 'virtual:texts/'

const catalogueFiles = () =>
  readdirSync(folder)
    .filter(file => file.endsWith('.json'))
    .map(file => join(process.cwd(), folder, file))

/** What the sign-in and the home say, wherever it is written. All other texts come after them. */
const firstFiles = ['client', 'start', 'login', 'home'].map(name => `${name}.json`)
const firstCode = [
  'app',
  'commons',
  'store',
  'components',
  'engine',
  'pages/start',
  'pages/login',
  'pages/home',
]
/** Parts of other pages, which wait for all texts. */
const laterCode = /^(ask|comments|questions|viewers)\//

function keysInCode() {
  const files = firstCode.flatMap(folder =>
    readdirSync(join('src', folder), { recursive: true, encoding: 'utf8' })
      .filter(
        file => /(?<!\.test)\.(vue|ts)$/.test(file) && !(folder === 'components' && laterCode.test(file)),
      )
      .map(file => join('src', folder, file)),
  )
  return new Set(files.flatMap(file => readFileSync(file, 'utf8').match(/lkh\.[\w.]+\w/g) ?? []))
}

type Part = 'first' | 'others'

/** The texts of one language, from the files that hold each text in every language. */
function textsOf(language: string, part?: Part) {
  const inCode = keysInCode()
  const texts: Record<string, string> = {}
  const known = new Set<string>()
  for (const file of catalogueFiles()) {
    const entries = JSON.parse(readFileSync(file, 'utf8')) as Record<string, Record<string, string>>
    for (const [key, translations] of Object.entries(entries)) {
      if (known.has(key)) throw new Error(`The text "${key}" stands in two files; one is ${file}`)
      known.add(key)
      const isFirst = firstFiles.includes(basename(file)) || inCode.has(key)
      if (!part || isFirst === (part === 'first')) texts[key] = translations[language] ?? ''
    }
  }
  return texts
}

/** Serves `virtual:texts/<language>`, whole or in two parts: a page loads the texts of its own language only. */
export const textCatalogue = (): Plugin => ({
  name: 'text-catalogue',
  resolveId: id => (id.startsWith(prefix) ? `\0${id}` : undefined),
  load(id) {
    if (!id.startsWith(`\0${prefix}`)) return undefined
    for (const file of catalogueFiles()) this.addWatchFile(file)
    const [language, part] = id.slice(prefix.length + 1).split('/')
    return `export default ${JSON.stringify(textsOf(language!, part as Part | undefined))}`
  },
})
