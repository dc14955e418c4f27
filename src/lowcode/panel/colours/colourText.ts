const digits = '0123456789ABCDEF'

/** Converts input to "#" with hexadecimal digits. All other characters are removed. */
export const normaliseColour = (text: string) =>
  `#${[...text.toUpperCase()].filter(sign => digits.includes(sign)).join('')}`

export const validateColorValue = (text: string) => /^#([0-9a-f]{3}|[0-9a-f]{6}|[0-9a-f]{8})$/i.test(text)
