const mark = '__'

/** The two parts of a stored sign-in: the type of its token, and the token, which may hold the mark between them too. */
export function signInParts(text: string): [tokenType: string, token: string] {
  const [tokenType = '', ...token] = text.split(mark)
  return [tokenType, token.join(mark)]
}
