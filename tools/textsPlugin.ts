/*
 * Turns the JSON catalogues into one virtual module per language, whose default export maps each
 * text key to its text.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

const folder = 'src/locales'
const prefix = 'virtual:texts/'

const catalogueFiles = () =>
  readdirSync(folder)
    .filter(file => file.endsWith('.json'))
    .map(file => join(process.cwd(), folder, file))

/** The texts of one language, from the files that hold each text in every language. */
function textsOf(language: string) {
  const texts: Record<string, string> = {}
  for (const file of catalogueFiles()) {
    const entries = JSON.parse(readFileSync(file, 'utf8')) as Record<string, Record<string, string>>
    for (const [key, translations] of Object.entries(entries)) {
      if (key in texts) throw new Error(`The text "${key}" stands in two files; one is ${file}`)
      // A text without this language becomes an empty string, so its key still exists.
      texts[key] = translations[language] ?? ''
    }
  }
  return texts
}

/** Serves `virtual:texts/<language>`. */
export const textCatalogue = (): Plugin => ({
  name: 'text-catalogue',
  // The leading `\0` marks the id as virtual, by convention, so that other plugins leave it alone.
  resolveId: id => (id.startsWith(prefix) ? `\0${id}` : undefined),
  load(id) {
    if (!id.startsWith(`\0${prefix}`)) return undefined
    // The module reads these files itself, so a change to them would go unnoticed unless they are
    // watched.
    for (const file of catalogueFiles()) this.addWatchFile(file)
    return `export default ${JSON.stringify(textsOf(id.slice(prefix.length + 1)))}`
  },
})
