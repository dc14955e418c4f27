/*
 * Builds small HTML pages as uncached file replies. `demoPage` inserts title and body as markup,
 * so plain text has to go through `escapeHtml` before it gets there.
 */
import { FileReply } from './exchange'

/**
 * One pass over the text, so the `&` of a new reference is not escaped again: `<b>` becomes
 * `&#60;b&#62;`.
 */
export const escapeHtml = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)

/** A small page of the demo itself. */
export function demoPage(title: string, body: string, language = 'en') {
  const html = `<!doctype html><html lang="${language}" dir="${language === 'ar' ? 'rtl' : 'ltr'}"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><title>${title}</title>
<style>
  body { max-width: 720px; margin: 0 auto; padding: 24px 16px; color: #1d2129; background: #f4f6f9; font: 15px/1.5 system-ui, sans-serif }
  h1 { font-size: 20px }
  article, form { margin: 12px 0; padding: 12px 16px; border-radius: 8px; background: #fff }
  small { color: #5c6470 }
  textarea { box-sizing: border-box; width: 100%; font: 13px/1.5 ui-monospace, monospace }
  button { padding: 8px 16px; border: 0; border-radius: 8px; color: #fff; background: #2a70c9; font: inherit }
</style><h1>${title}</h1>${body}</html>`
  // `Buffer.from` encodes as UTF-8, matching the charset declared here and in the page.
  return new FileReply(Buffer.from(html), 'text/html; charset=utf-8', { 'cache-control': 'no-store' })
}
