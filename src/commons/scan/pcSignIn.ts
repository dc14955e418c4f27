/** The QR code on the website's sign-in page: the key of the sign-in and the company. */
export interface PcSignInCode {
  key: string
  organizationId: string
}

/** `undefined` if the text is no such code. Values are not decoded. */
export function readPcCode(scanned: unknown): PcSignInCode | undefined {
  if (typeof scanned !== 'string' || !scanned.includes('loginUUid')) return undefined
  const [key = '', organizationId = ''] = scanned
    .slice(scanned.indexOf('?') + 1)
    .split('&')
    .map(pair => pair.split('=')[1] ?? '')
  return { key, organizationId }
}
