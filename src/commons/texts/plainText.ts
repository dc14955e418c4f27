/** The plain text of some HTML. Nothing in it is loaded or run. */
export const plainText = (html: unknown): string =>
  new DOMParser().parseFromString(String(html ?? ''), 'text/html').body.textContent?.trim() ?? ''
