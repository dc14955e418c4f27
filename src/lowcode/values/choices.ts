interface Option {
  key: string
  label: string
}

const partsOf = (value: unknown) =>
  String(value ?? '')
    .split(',')
    .filter(Boolean)

/** Longer ids would lose digits as a number. */
const isNumber = (text: string) => /^\d{1,15}$/.test(text)

/**
 * The keys of the chosen options. A stored value can be a key, a key as a number, or an option's name. Options that
 * no longer exist are dropped, unless members can add their own.
 */
export function chosenKeys(value: unknown, options: readonly Option[], keepsOthers = false): string[] {
  const keyOf = (part: string) =>
    options.find(({ key }) => key === part)?.key ??
    options.find(({ label }) => label === part)?.key ??
    options.find(({ key }) => isNumber(key) && isNumber(part) && Number(key) === Number(part))?.key ??
    (keepsOthers ? part : undefined)
  return partsOf(value).flatMap(part => keyOf(part) ?? [])
}
