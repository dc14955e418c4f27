/*
 * Reads every JSON file of translations and demands that its texts are complete and take the same
 * placeholders in each language. Paths are relative, so the tests must run from the project's
 * root.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { languageNames } from '@/commons/texts/languageChoice'

type Translations = Record<string, string>

const folder = 'src/locales'
const files = readdirSync(folder).filter(file => file.endsWith('.json'))
const readTexts = (file: string) =>
  Object.entries(JSON.parse(readFileSync(`${folder}/${file}`, 'utf8')) as Record<string, Translations>)
const languages = Object.keys(languageNames).sort().join()

/**
 * Order and repetition do not count: "{1} {0} {1}" gives "{0},{1}", and a text without
 * placeholders gives an empty string.
 */
const placeholders = (text: string) => [...new Set(text.match(/\{\d+\}/g))].sort().join()

test.each(files)('%s has each text in every language, filled as the Chinese one', file => {
  const incomplete = readTexts(file).filter(
    ([, texts]) =>
      Object.keys(texts).sort().join() !== languages ||
      Object.values(texts).some(text => !text || placeholders(text) !== placeholders(texts.zh_cn!)),
  )
  // Comparing the list itself, not its length, makes a failure show the keys concerned.
  expect(incomplete).toEqual([])
})
