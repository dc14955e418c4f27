/** The code that the company's site for computers shows: the key of its sign-in, and the company. */
export interface PcSignInCode {
  key: string
  organizationId: string
}

/** Nothing when the text is no such code. Values stand as they are, without decoding. */
export function readPcCode(scanned: unknown): PcSignInCode | undefined {
  if (typeof scanned !== 'string' || !scanned.includes('loginUUid')) return undefined
  const [key = '', organizationId = ''] = scanned
    .slice(scanned.indexOf('?') + 1)
    .split('&')
    .map(pair => pair.split('=')[1] ?? '')
  return { key, organizationId }
}
