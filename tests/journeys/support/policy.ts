/*
 * Serves the client's start page with the policy from README.md as a header, putting the SHA-256
 * digests of the inline scripts in place of the sample digest.
 */
import { createHash } from 'node:crypto'
import { readFile } from 'node:fs/promises'
import type { Page } from '@playwright/test'

/** The client comes with the Content-Security-Policy that the README names. */
export async function underPolicy(page: Page) {
  const readme = await readFile('README.md', 'utf8')
  // The policy runs from `default-src` at the start of a line to the next backtick. A header value
  // must be one line, so line breaks become spaces.
  const policy = readme.match(/^default-src[^`]+/m)![0].replaceAll('\n', ' ')
  await page.route('**/app/wechat/', async route => {
    const response = await route.fetch()
    // Only tags without attributes match. The digest covers the exact text between them, so not
    // even white space may be trimmed.
    const scripts = [...(await response.text()).matchAll(/<script>(.*?)<\/script>/gs)]
    const digests = scripts.map(
      ([, script]) => `'sha256-${createHash('sha256').update(script!).digest('base64')}'`,
    )
    const headers = {
      ...response.headers(),
      'content-security-policy': policy.replace("'sha256-…'", digests.join(' ')),
    }
    await route.fulfill({ response, headers })
  })
}
