export const isIdName = (name: string) => /^(id|ids|uid|userid|itemid|cateid)$|Ids?$/.test(name)

/** An id as text, so that ids can be compared and large numbers keep all their digits. */
export function textId(value: unknown): unknown {
  if (Array.isArray(value)) return value.some(isNumber) ? value.map(textId) : value
  return isNumber(value) ? String(value) : value
}
/** Some services write 0 for "no id". */
const isNumber = (value: unknown) => typeof value === 'number' && value !== 0
