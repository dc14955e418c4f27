export const isIdName = (name: string) => /^(id|ids|uid|userid|itemid|cateid)$|Ids?$/.test(name)

/** An id as pages compare it with others and with addresses, and as it goes out again: a text, which keeps every digit. */
export function textId(value: unknown): unknown {
  if (Array.isArray(value)) return value.some(isNumber) ? value.map(textId) : value
  return isNumber(value) ? String(value) : value
}
/** Where there is nothing to name, some services write 0. */
const isNumber = (value: unknown) => typeof value === 'number' && value !== 0
