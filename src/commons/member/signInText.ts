const mark = '__'

/** Splits a stored sign-in into the token's type and the token. The token itself may contain the separator. */
export function signInParts(text: string): [tokenType: string, token: string] {
  const [tokenType = '', ...token] = text.split(mark)
  return [tokenType, token.join(mark)]
}
