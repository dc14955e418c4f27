import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

const folder = 'src/locales'
const languages = readdirSync(folder).filter(file => file.endsWith('.json'))
const texts = Object.fromEntries(
  languages.map(file => [file, JSON.parse(readFileSync(`${folder}/${file}`, 'utf8')) as Record<string, string>]),
)
const chinese = texts['zh_cn.json']!

/** Every key that stands whole in the code. */
function usedKeys() {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    file => /\.(vue|ts)$/.test(file) && !file.endsWith('.test.ts'),
  )
  const found = files.flatMap(file => readFileSync(`src/${file}`, 'utf8').match(/(?<=['"`])lkh\.[\w./-]+(?=['"`])/g) ?? [])
  return [...new Set(found)]
}
const placeholders = (text: string) => [...new Set(text.match(/\{\d+\}/g))].sort().join()

test.each(languages)('%s has every text, filled as the Chinese one', file => {
  const own = texts[file]!
  const missing = [...Object.keys(chinese), ...usedKeys()].filter(key => !own[key])
  const filledOtherwise = Object.keys(chinese).filter(key => placeholders(own[key] ?? '') !== placeholders(chinese[key]!))
  expect({ missing: [...new Set(missing)], filledOtherwise }).toEqual({ missing: [], filledOtherwise: [] })
  expect(Object.keys(own)).toEqual(Object.keys(chinese))
})
