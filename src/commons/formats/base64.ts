const keyStr = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/='

/** Encodes each UTF-16 unit on its own: an emoji takes six bytes, where standard UTF-8 has four. */
function utf8_encode(text: string): string {
  const bytes = [...Array(text.length).keys()].flatMap(i => {
    const unit = text.charCodeAt(i)
    if (unit < 0x80) return [unit]
    const last = 0x80 | (unit & 0x3f)
    if (unit < 0x800) return [0xc0 | (unit >> 6), last]
    return [0xe0 | (unit >> 12), 0x80 | ((unit >> 6) & 0x3f), last]
  })
  return bytes.map(byte => String.fromCharCode(byte)).join('')
}

function utf8_decode(bytes: string): string {
  let text = ''
  for (let i = 0; i < bytes.length;) {
    const first = bytes.charCodeAt(i++)
    const next = () => bytes.charCodeAt(i++) & 0x3f
    if (first < 0x80) text += String.fromCharCode(first)
    else if (first > 0xbf && first < 0xe0) text += String.fromCharCode(((first & 0x1f) << 6) | next())
    else text += String.fromCharCode(((first & 0x0f) << 12) | (next() << 6) | next())
  }
  return text
}

/** Encodes text in links to other sites of the platform, which use the same variant. */
export const Base64 = {
  keyStr,
  encode: (text: string) => btoa(utf8_encode(text.replace(/\r\n/g, '\n'))),
  decode: (code: string) => utf8_decode(atob(code.replace(/[^A-Za-z0-9+/]/g, ''))),
}
