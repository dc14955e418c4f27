import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'

/** Part of `npm run check`: every text key that stands whole in the code is in the catalogue. */
const folder = 'src/locales'
const texts = Object.assign(
  {},
  ...readdirSync(folder)
    .filter(file => file.endsWith('.json'))
    .map(file => JSON.parse(readFileSync(`${folder}/${file}`, 'utf8'))),
)
const code = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
  file => /\.(vue|ts)$/.test(file) && !/\.(test|local\.d)\.ts$/.test(file),
)

for (const file of code)
  readFileSync(`src/${file}`, 'utf8')
    .split('\n')
    .forEach((line, index) => {
      for (const [key] of line.matchAll(/(?<=['"`])lkh\.[\w./-]+(?=['"`])/g))
        if (!(key in texts)) {
          console.error(`src/${file}:${index + 1}  The catalogue has no text "${key}"`)
          process.exitCode = 1
        }
    })

/** What editors show at a key: `t<"lkh.105138", "确定">`. */
const words = `interface TextWords {
${Object.entries(texts)
  .map(([key, { zh_cn }]) => `  ${JSON.stringify(key)}: ${JSON.stringify(zh_cn)}`)
  .join('\n')}
}
`
const told = `${folder}/words.local.d.ts`
if (!existsSync(told) || readFileSync(told, 'utf8') !== words) writeFileSync(told, words)
