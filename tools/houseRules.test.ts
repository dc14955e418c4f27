/*
 * Tries the house rules with the real linter. Each case becomes a small file below `src` in a
 * temporary folder, the linter runs once over all of them, and each test then picks the lines
 * about its own file from the shared output.
 */
import { spawnSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join, resolve } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'

const folder = mkdtempSync(join(tmpdir(), 'house-'))
/**
 * The plugin's path is absolute because the linter runs in the temporary folder. The linter's own
 * correctness checks are off, so that their findings don't mix with those of the house.
 */
const config = {
  jsPlugins: [resolve('tools/houseRules.mjs')],
  categories: { correctness: 'off' },
  rules: { 'house/imports-point-down': 'error', 'house/own-boxes': 'error', 'house/one-shelf': 'error' },
}

/** Each line in a file of its own, and what the check says about it. */
const cases: [file: string, line: string, refusal?: string][] = [
  ['pages/exam/a.ts', "import '@/pages/study/a'", 'src/pages/exam may not use src/pages/study'],
  ['pages/exam/parts/b.ts', "export { a } from '../../study/a'", 'Open its item with `openItem`'],
  ['pages/exam/c.ts', "export const c = () => import('../../app/router')", 'may not use src/app'],
  ['commons/d.ts', "import '../store'", 'src/commons may not use src/store'],
  ['pages/exam/e.ts', "import { showToast } from 'vant'", "Instead of the kit's showToast"],
  ['pages/exam/f.vue', "<script setup>\nimport '../study/a'\n</script>", 'may not use src/pages/study'],
  ['pages/exam/g.ts', "import '../exam/a'\nimport '@/store'\nimport { Popup } from 'vant'"],
  ['commons/h.ts', "import type { A } from '@/store'\nimport { type B } from '@/store'"],
  ['commons/i.test.ts', "import '@/store'"],
  ['pages/exam/j.ts', "localStorage.setItem('a', '')", 'take `keepCopy`'],
  ['store/k.ts', "window.sessionStorage.setItem('a', '')", '`keepInTab`'],
  ['commons/keeping/l.ts', "localStorage.setItem('a', '')"],
]

let output: string
beforeAll(() => {
  const write = (file: string, text: string) => {
    mkdirSync(dirname(join(folder, file)), { recursive: true })
    writeFileSync(join(folder, file), text)
  }
  write('.oxlintrc.json', JSON.stringify(config))
  for (const [file, line] of cases) write(`src/${file}`, line)
  // The rules look for `src` below the working directory, hence `cwd`. Findings make the linter
  // exit with an error code, which `spawnSync` returns rather than throws.
  output = spawnSync(resolve('node_modules/.bin/oxlint'), ['--format=unix'], {
    cwd: folder,
    encoding: 'utf8',
  }).stdout
}, 60_000)
afterAll(() => rmSync(folder, { recursive: true }))

test.each(cases)('src/%s: %s', (file, _line, refusal) => {
  // Lines are matched by the file's path, so each case needs a path that is not part of another's.
  const said = output.split('\n').filter(line => line.includes(file))
  // A refusal must come as exactly one line, and a case without one must leave none: three allowed
  // imports in `g.ts` give an empty list.
  expect(said).toEqual(refusal ? [expect.stringContaining(refusal)] : [])
})
