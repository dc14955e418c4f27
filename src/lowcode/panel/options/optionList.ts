import type { StoredOption } from '../../records/dataFields'

/** A field's own list of options. */

export const mostOptions = 50
const leastEnabled = 2
const longestName = 50

const enabled = (options: readonly StoredOption[]) => options.filter(({ status }) => status !== 0)

/** Codes are never reused, because stored answers refer to them. */
export const highestCode = (options: readonly StoredOption[], given = 0) =>
  Math.max(given, ...options.map(({ code }) => Number(code) || 0))

export const newOption = (code: number, label = `选项${code}`): StoredOption => ({
  code,
  label,
  i18nConfig: { zhCn: label, i18nKey: '' },
  status: 1,
})

export const threeOptions = () => [1, 2, 3].map(code => newOption(code))

/** The default texts of a switch in read-only state. */
export const switchTexts = () =>
  [['true', '是'] as const, ['false', '否'] as const].map(([code, label]): StoredOption => ({
    code,
    label,
    labelI18n: { zhCn: label, i18nKey: '' },
  }))

/** Returns a message if an option must not be switched off or deleted. */
export function refusalToDisable(options: readonly StoredOption[], option: StoredOption) {
  return option.status !== 0 && enabled(options).length <= leastEnabled ? '启用选项不能低于2个' : undefined
}
export function refusalToDelete(options: readonly StoredOption[], option: StoredOption) {
  const isNeeded = options.length <= leastEnabled || refusalToDisable(options, option)
  return isNeeded ? '启用选项不低于2个，不超过100个' : undefined
}

/** Splits a pasted text into options, one for each line, without duplicates. */
export function readBatch(text: string, present: readonly string[]) {
  const known = new Set(present)
  const lines = text
    .split(/\r?\n/)
    .map(line => line.trim())
    .filter(Boolean)
  const names = lines.filter(line => !known.has(line) && known.add(line))
  return {
    names: names.map(name => name.slice(0, longestName)),
    hasDuplicates: names.length < lines.length,
    isCut: names.some(({ length }) => length > longestName),
  }
}
