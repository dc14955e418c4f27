interface Option {
  key: string
  label: string
}

const partsOf = (value: unknown) =>
  String(value ?? '')
    .split(',')
    .filter(Boolean)

/** Ids are longer than a number can tell apart. */
const isNumber = (text: string) => /^\d{1,15}$/.test(text)

/**
 * The keys of the chosen options. A stored part is a key, an option's name, or a key that was written as a number. What is
 * not offered any more falls away, unless members may add entries of their own.
 */
export function chosenKeys(value: unknown, options: readonly Option[], keepsOthers = false): string[] {
  const keyOf = (part: string) =>
    options.find(({ key }) => key === part)?.key ??
    options.find(({ label }) => label === part)?.key ??
    options.find(({ key }) => isNumber(key) && isNumber(part) && Number(key) === Number(part))?.key ??
    (keepsOthers ? part : undefined)
  return partsOf(value).flatMap(part => keyOf(part) ?? [])
}
