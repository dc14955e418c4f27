import { pinyinTable } from './pinyinTable'

let syllables: Map<string, string> | undefined

/** Parsed on first use, as the table is long. */
function readTable() {
  const rows = pinyinTable.trim().split('\n')
  return new Map(
    rows.flatMap(row => {
      const [syllable = '', characters = ''] = row.split(' ')
      return [...characters].map((character): [string, string] => [character, syllable])
    }),
  )
}

export const ucfirst = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

/** The syllable of a character, or false for one that is not in the table. */
export function arraySearch(character: string): string | false {
  syllables ??= readTable()
  const syllable = syllables.get(character)
  return syllable === undefined ? false : ucfirst(syllable)
}

/** Writes Chinese text in Latin letters: 培训班 2 becomes "PeiXunBan-2". Characters that it does not know are left out. */
export function convertPinyin(text: string): string {
  return text
    .split('')
    .map(letter => (/[A-Za-z\d -]/.test(letter) ? letter : arraySearch(letter) || ''))
    .join('')
    .replace(/[ -]+/g, '-')
}
