import { readdirSync, readFileSync } from 'node:fs'

/** Part of `npm run check`: every text key that stands whole in the code is in the catalogue. */
const texts = 'src/locales'
const known = new Set(
  readdirSync(texts)
    .filter(file => file.endsWith('.json'))
    .flatMap(file => Object.keys(JSON.parse(readFileSync(`${texts}/${file}`, 'utf8')))),
)
const code = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
  file => /\.(vue|ts)$/.test(file) && !file.endsWith('.test.ts'),
)

for (const file of code)
  readFileSync(`src/${file}`, 'utf8')
    .split('\n')
    .forEach((line, index) => {
      for (const [key] of line.matchAll(/(?<=['"`])lkh\.[\w./-]+(?=['"`])/g))
        if (!known.has(key)) {
          console.error(`src/${file}:${index + 1}  The catalogue has no text "${key}"`)
          process.exitCode = 1
        }
    })
