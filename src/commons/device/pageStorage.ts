/** What configured pages keep of the member on the device. */
export const pageStorage = {
  token: 'saas-token',
  platformToken: 'paas-token',
  /** For as long as the tab is open. */
  user: 'paasEditDetail',
  /** Parameters of pages that were opened, each behind the page's id. */
  params: 'paasParams_',
}

/** The next one to sign in must not find it. */
export function dropPageStorage() {
  localStorage.removeItem(pageStorage.token)
  localStorage.removeItem(pageStorage.platformToken)
  for (const key of Object.keys(sessionStorage))
    if (key === pageStorage.user || key.startsWith(pageStorage.params)) sessionStorage.removeItem(key)
}
